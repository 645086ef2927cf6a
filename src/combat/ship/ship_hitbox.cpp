#include "combat/ship/ship_hitbox.h"
#include "app/sound_manager.h"
#include "combat/play_field.h"
#include "combat/run.h"
#include "combat/shield.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_stat.h"
#include "combat/view/text_showup_manager.h"
#include "foundation/event_dispatcher.h"
#include "foundation/random_helper.h"

COMPONENT(ShipHitbox);

void ShipHitbox::Initialize() {
    CharacterHitbox::Initialize();
    isReviving_ = false;
    EventDispatcher::AddListener<EventKey::GameStartWaveParam>(this, [this] { hitDamageInWave = false; });
}

void ShipHitbox::Updating() {
    CharacterHitbox::Updating();
    if (!isReviving_)
        return;
    reviveCD_.Countdowning();
    if (reviveCD_.IsTimeOut()) {
        isReviving_ = false;
        SetLockTurnOffStatus(false);
    }
}

// ---- being hit --------------------------------------------------------------------------------------------

bool ShipHitbox::IsBlockTakeHit() const {
    return CharacterHitbox::IsBlockTakeHit() || Owner<ShipBase>().IsDie();
}

void ShipHitbox::TakeHitDamage(const HitInfor& hit, Vec2 position, HitType type) {
    if (Run::Current().IsTest() || IsBlockTakeHit())
        return;
    if (RandomHelper::RandomWithProbability(Owner<ShipBase>().shipStat->evasion.Value()))
        Evasion(hit.causer);
    else
        CharacterHitbox::TakeHitDamage(hit, position, type);
    hitDamageInWave = true;
    EventDispatcher::Dispatch(EventKey::OnShipHitDamage{hit.causer});
}

void ShipHitbox::TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) {
    if (invulnerableCheat || IsInvulnerable())
        return;
    const ShipStat& stat = *Owner<ShipBase>().shipStat;
    damage = int(std::ceil((1 - stat.damageReduce.Value()) * float(damage)));
    if (RandomHelper::RandomWithPercent(stat.blockProbibility.Value()) &&
        float(damage) / float(stat.maxHP.Value()) < stat.blockDamage.Value())
        damage = 1;
    CharacterHitbox::TakeHitDamage(damage, position, causer, type);
    SoundManager::PlayShipTakeHit();
    TurnOnInvulnerable(hitInvulnerableDurantion, false);
    Owner<ShipBase>().shipHealth->ResetHealHPByPercentLoop();
}

void ShipHitbox::ShowDamage(HitType, int damage) const {
    TextShowupManager::ShowShipHitText(Format("-{0}", damage), transform.Position());
}

// ---- ramming: what it touches is hurt here, the ship by what it touches -----------------------------------

void ShipHitbox::OnEnter(Collider& other) {
    if (other.object.tag != GameTag::Enemy)
        return;
    Ref<IHitbox> victim = other.object.Get<IHitbox>();
    if (!victim)
        return;
    const ShipStat& stat = *Owner<ShipBase>().shipStat;
    float damage = stat.colliderDamage.Value() * float(stat.atk.Value());
    hitboxInfor_.SetInfor(int(std::ceil(damage)), nullptr, objectBase);
    victim->TakeHit(hitboxInfor_, transform.Position());
    if (Ref<CharacterMove> move = other.object.Get<CharacterMove>())
        move->Knockback(transform.Position());
}

// ---- shields ----------------------------------------------------------------------------------------------

void ShipHitbox::TurnOnProtectShield(float time) {
    if (time == -1) {
        isBubbleKept_ = true;
    } else {
        shieldEnd_.Cancel();
        shieldEnd_ = AfterReal(time, {this, &ShipHitbox::EndProtectShield});
    }
    protectShieldManager->TurnOn();
    TurnOnInvulnerable(time, true);
}

void ShipHitbox::TurnOffProtectShield() {
    isBubbleKept_ = false;
    EndProtectShield();
}

void ShipHitbox::EndProtectShield() {
    if (isBubbleKept_ || shieldEnd_.Waiting())
        return;
    protectShieldManager->TurnOff();
    TurnOffInvulnerable();
    if (!isEnergyShielded_)
        stopInvulnerableEffect();
}

void ShipHitbox::EnergyShieldReborn(int hp) {
    isEnergyShielded_ = true;
    Owner<ShipBase>().shipHealth->onEnergyShield(hp);
    onInvulnerableEffect(-1);
}

void ShipHitbox::DisableEnergyShield() {
    isEnergyShielded_ = false;
    Owner<ShipBase>().shipHealth->onEnergyShield(0);
    stopInvulnerableEffect();
    TurnOnInvulnerable(hitInvulnerableDurantion, false); // what broke it doesn't hurt the ship, too
}

void ShipHitbox::Revive() {
    TurnOnProtectShield(3);
    SetLockTurnOffStatus(true);
    reviveCD_.StartCountdown(3);
    isReviving_ = true;
}
