/*
 * Fires homing shots to both sides: the sign of side picks where a shot starts, its value how far
 * it turns from the aim.
 */
#include "minibosses/mb04.h"

COMPONENT(MB04Skill01AttackComponent);

void MB04Skill01AttackComponent::Volley() {
    for (float side : Pairs(numberBullet))
        if (Ref<HomingBullet> shot = Fire({}, firePoint->Right() * std::copysign(aside, side))) {
            shot->SetDelayHoming(delayHoming);
            shot->Shoot(bulletSpeed, attack->Target(),
                        GamePlayHelper::RotateDirection(Aim(), side * spreadAngle), accelerBullet);
        }
}
