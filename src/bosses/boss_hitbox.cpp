#include "bosses/boss_hitbox.h"
#include "bosses/boss_base.h"
#include "combat/effects/character_effect.h"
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

// The numbers of a burn appear at the part that burns. While that part is hidden or away, they don't appear.
void BossHitbox::ShowDamage(HitType type, int damage, Vec2 place) const {
    if (type == HitType::Burn) {
        const Transform& burning = *object.GetInChildren<BurningStackEffect>()->body;
        if (burning.Scale().x <= 0 || !BorderHelper::IsInsideView(burning.Position()))
            return;
        place = burning.Position();
    }
    EnemyHitbox::ShowDamage(type, damage, place);
}
