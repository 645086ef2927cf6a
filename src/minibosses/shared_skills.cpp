#include "minibosses/shared_skills.h"

COMPONENT(StreamSkill);
COMPONENT(PincerSkill);
COMPONENT(HuntingBladeSkill);
COMPONENT(MinibossLightningSkill);

void StreamSkill::Volley() {
    if (Ref<FrontBullet> shot = Fire())
        shot->Shoot(bulletSpeed, Aim(), accelerBullet, minSpeedBullet);
}

void PincerSkill::Volley() {
    for (float side : Pairs(numberBullet))
        if (Ref<HomingBullet> shot = Fire({}, firePoint->Right() * std::copysign(aside, side))) {
            shot->SetDelayHoming(delayHoming);
            shot->Shoot(bulletSpeed, attack->Target(),
                        GamePlayHelper::RotateDirection(Aim(), side * spreadAngle), accelerBullet);
        }
}

void HuntingBladeSkill::Volley() {
    if (Ref<RotateHomingBullet> blade = Fire(RoundedUp(damagePercent))) {
        blade->SetInfo(deltaAttack, timeHoming);
        blade->Shoot(bulletSpeed, attack->Target(), Aim());
    }
}

Routine MinibossLightningSkill::Steps() {
    co_await Charge();
    co_await Volleys(numberShot, deltaShot);
}
