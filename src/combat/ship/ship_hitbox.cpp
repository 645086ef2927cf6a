#include "combat/ship/ship_hitbox.h"
#include "app/sound_manager.h"
#include "combat/run.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_stat.h"
#include "foundation/event_dispatcher.h"
#include "foundation/random_helper.h"

COMPONENT(ShipHitbox);

void ShipHitbox::Initialize() {
    AlliedHitbox::Initialize();
    shieldWearers = {this};
    EventDispatcher::AddListener<EventKey::GameStartWaveParam>(this, [this] { hitDamageInWave = false; });
}

// ---- being hit --------------------------------------------------------------------------------------------

bool ShipHitbox::IsBlockTakeHit() const {
    return AlliedHitbox::IsBlockTakeHit() || Owner<ShipBase>().IsDie() || Run::Current().IsWin();
}

void ShipHitbox::TakeHitDamage(const HitInfor& hit, Vec2 position, HitType type) {
    if (Run::Current().IsTest() || IsBlockTakeHit())
        return;
    if (RandomHelper::RandomWithProbability(Owner<ShipBase>().shipStat->evasion.Value()))
        Evasion(hit.causer);
    else
        AlliedHitbox::TakeHitDamage(hit, position, type);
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
    AlliedHitbox::TakeHitDamage(damage, position, causer, type);
    SoundManager::PlayShipTakeHit();
    if (hitInvulnerableDurantion > 0)
        TurnOnInvulnerable(hitInvulnerableDurantion, false);
    Owner<ShipBase>().shipHealth->ResetHealHPByPercentLoop();
}

// ---- revival ----------------------------------------------------------------------------------------------

void ShipHitbox::Revive() { TurnOnProtectShield(3); }
