#include "combat/allied_hitbox.h"
#include "combat/play_field.h"
#include "combat/shield.h"

COMPONENT(AlliedHitbox);

void AlliedHitbox::Initialize() {
    CharacterHitbox::Initialize();
    isEnergyShielded_ = isBubbleKept_ = false;
}

// What it touches is hurt here; it is hurt by what it touches.
void AlliedHitbox::OnEnter(Collider& other) {
    if (other.object.tag != GameTag::Enemy)
        return;
    Ref<IHitbox> victim = other.object.Get<IHitbox>();
    if (!victim)
        return;
    const CharacterStat& stat = *Owner<CharacterBase>().characterStat;
    float damage = stat.colliderDamage.Value() * float(stat.atk.Value());
    hitboxInfor_.SetInfor(int(std::ceil(damage)), nullptr, objectBase);
    victim->TakeHit(hitboxInfor_, transform.Position());
    if (Ref<CharacterMove> move = other.object.Get<CharacterMove>())
        move->Knockback(transform.Position());
}

// ---- shields ----------------------------------------------------------------------------------------------

void AlliedHitbox::TurnOnProtectShield(float time) {
    if (time == -1) {
        isBubbleKept_ = true;
    } else {
        shieldEnd_.Cancel();
        shieldEnd_ = AfterReal(time, {this, &AlliedHitbox::EndProtectShield});
    }
    protectShieldManager->TurnOn();
    TurnOnInvulnerable(time, true);
}

void AlliedHitbox::TurnOffProtectShield() {
    isBubbleKept_ = false;
    EndProtectShield();
}

void AlliedHitbox::EndProtectShield() {
    if (isBubbleKept_ || shieldEnd_.Waiting())
        return;
    protectShieldManager->TurnOff();
    TurnOffInvulnerable();
    if (!isEnergyShielded_)
        stopInvulnerableEffect();
}

void AlliedHitbox::EnergyShieldReborn(int hp) {
    isEnergyShielded_ = true;
    onEnergyShield(hp);
    onInvulnerableEffect(-1);
}

void AlliedHitbox::DisableEnergyShield() {
    isEnergyShielded_ = false;
    onEnergyShield(0);
    if (!isBubbleKept_)
        stopInvulnerableEffect();
}
