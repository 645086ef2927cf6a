/*
 * Fires single bullets scattered around the aim, or a fan of bullets spread about it.
 */
#include "minibosses/mb06.h"

COMPONENT(MB06Skill01AttackComponent);
COMPONENT(MB06Skill02AttackComponent);

void MB06Skill01AttackComponent::Volley() {
    // The random angle is drawn anew for each volley, so the scatter changes while the aim stays
    // on its target.
    Vec2 way = GamePlayHelper::RotateDirection(Aim(), rangeSpreadAngle.GetRandomValue());
    if (Ref<FrontBullet> shot = Fire(RoundedUp(damagePercent)))
        shot->Shoot(bulletSpeed, way, bulletAcceler, bulletMinSpeed);
}

void MB06Skill02AttackComponent::Volley() {
    for (Vec2 way : Fan(Aim(), numberBullet, spreadAngle))
        if (Ref<FrontBullet> shot = Fire())
            shot->Shoot(speedBullet, way);
}
