#include "minibosses/mb04.h"

COMPONENT(MB04Skill01AttackComponent);
COMPONENT(MB04Skill02AttackComponent);

void MB04Skill01AttackComponent::Volley() {
    for (float side : Pairs(numberBullet))
        if (Ref<HomingBullet> shot = Fire(1, firePoint->Right() * std::copysign(1.0f, side))) {
            shot->SetDelayHoming(delayHoming);
            shot->Shoot(bulletSpeed, attack->Target(),
                        GamePlayHelper::RotateDirection(Aim(), side * spreadAngle), accelerBullet);
        }
}

void MB04Skill02AttackComponent::Volley() {
    if (Ref<FrontBullet> shot = Fire())
        shot->Shoot(bulletSpeed, Aim(), accelerBullet, minSpeedBullet);
}
