/*
 * Fires rings of bullets, each turned by a random angle, and rests for delayAfterAttack once the
 * volleys are over.
 */
#include "minibosses/mb07.h"

COMPONENT(MB07Skill01AttackComponent);

Routine MB07Skill01AttackComponent::Steps() {
    // The inherited routine runs to its end first, so the pause follows the last volley.
    co_await MinibossAttackComponent::Steps();
    co_await Seconds(delayAfterAttack);
}

void MB07Skill01AttackComponent::Volley() {
    Vec2 first = GamePlayHelper::RotateDirection(Aim(), float(randomAngle.GetRandomValue()));
    for (Vec2 way : Ring(first, numberBullet))
        if (Ref<FrontBullet> shot = Fire(RoundedUp(damagePercent)))
            shot->Shoot(bulletSpeed, way, bulletAcceler);
}
