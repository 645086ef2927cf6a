#include "bosses/boss_hitbox.h"
#include "bosses/boss_base.h"
#include "combat/play_field.h"

COMPONENT(BossHitbox);

void BossHitbox::TurnOnShield() {
    if (shield)
        shield->TurnOn();
}
void BossHitbox::TurnOffShield() {
    if (shield)
        shield->TurnOff();
}

void BossHitbox::ActiveCollider(bool state) {
    myCollider->SetEnabled(state);
    isFreezeHitDame_ = false;
    freezeDuration_ = 0;
}

void BossHitbox::OnEnter(Collider& other) {
    if (Owner<BossBase>().IsDie()) // a boss that is breaking apart hurts nobody
        return;
    EnemyHitbox::OnEnter(other);
    if (other.object.tag != GameTag::Player)
        return;
    myCollider->SetEnabled(false);
    isFreezeHitDame_ = true;
}

void BossHitbox::Updating() {
    EnemyHitbox::Updating();
    if (!isFreezeHitDame_)
        return;
    freezeDuration_ += Clock::delta;
    if (freezeDuration_ > hitDamageCountdown)
        ActiveCollider(true);
}
