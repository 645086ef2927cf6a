/*
 * Fires one bullet per volley along the aim, with its own acceleration and minimum speed.
 */
#include "minibosses/mb05.h"

COMPONENT(MB05Skill02AttackComponent);

void MB05Skill02AttackComponent::Volley() {
    if (Ref<FrontBullet> shot = Fire(RoundedUp(damagePercent)))
        shot->Shoot(bulletSpeed, Aim(), bulletAcceler, bulletMinSpeed);
}
