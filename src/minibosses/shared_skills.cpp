/*
 * Defines what a single volley of each shared skill fires. The bullet skills inherit the charge
 * and the repetition from their base, while the lightning skill brings its own Steps. A bullet
 * that can't be had is skipped, and the rest of the volley goes on.
 */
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
    for (float side : Pairs(numberBullet)) {
        const Ref<Transform> muzzle = side > 0 ? Muzzles().front() : Muzzles().back();
        if (Ref<HomingBullet> shot = FireFrom(muzzle->Position())) {
            shot->SetDelayHoming(delayHoming);
            shot->Shoot(bulletSpeed, attack->Target(),
                        GamePlayHelper::RotateDirection(Aim(), side * spreadAngle), accelerBullet);
        }
    }
}

void HuntingBladeSkill::Volley() {
    // Damage() already contains damagePercent, so this applies it a second time: at 2, a blade
    // does four times the base damage.
    if (Ref<RotateHomingBullet> blade = Fire(RoundedUp(damagePercent))) {
        blade->SetInfo(deltaAttack, timeHoming);
        blade->Shoot(bulletSpeed, attack->Target(), Aim());
    }
}

Routine MinibossLightningSkill::Steps() {
    co_await Charge();
    co_await Volleys(numberShot, deltaShot);
}
