/*
 * Deals contact damage to enemies and keeps the times of the shields. The bubble has two holds,
 * isBubbleKept_ and shieldEnd_, and goes out only when neither holds it.
 */
#include "combat/allied_hitbox.h"
#include "combat/play_field.h"
#include "combat/shield.h"

COMPONENT(AlliedHitbox);

void AlliedHitbox::Initialize() {
    CharacterHitbox::Initialize();
    isBubbleKept_ = false;
    shieldEnd_ = 0;
    energyShieldHp = 0;
}

// Hurts an enemy that touches the ship, turret or drone. The enemy's own contact attack hurts the ship,
// turret or drone.
void AlliedHitbox::OnEnter(Collider& other) {
    if (other.object.tag != GameTag::Enemy)
        return;
    Ref<IHitbox> victim = other.object.Get<IHitbox>();
    if (!victim)
        return;
    const CharacterStat& stat = *Owner<CharacterBase>().characterStat;
    // Rounded up below, so a small product still hurts: 0.5 times an attack of 5 gives 3.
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
        // A shorter call can't cut a longer one: after 5 seconds asked at time 0 and 2 at time 1,
        // the timer at 3 finds shieldEnd_ at 5 and does nothing.
        shieldEnd_ = std::max(shieldEnd_, Clock::now + time);
        After(time, {this, &AlliedHitbox::EndProtectShield});
    }
    protectShieldManager->TurnOn();
    TurnOnInvulnerable(-1, true, {"bubble", &protectShieldManager->object}); // until the bubble has faded out
}

void AlliedHitbox::TurnOffProtectShield() {
    isBubbleKept_ = false;
    EndProtectShield();
}

void AlliedHitbox::EndProtectShield() {
    // The slack accepts a timer that comes a rounding error early. No later timer would turn the
    // bubble off.
    if (!isBubbleKept_ && Clock::now + Clock::kSlack >= shieldEnd_)
        protectShieldManager->TurnOff();
}

void AlliedHitbox::EnergyShieldReborn(int hp) {
    TurnOnInvulnerable(-1, true, {"energy shield"});
    energyShieldHp = hp;
    onEnergyShield(hp);
}

void AlliedHitbox::DisableEnergyShield() {
    TurnOffInvulnerable({"energy shield"});
    energyShieldHp = 0;
    onEnergyShield(0);
}
