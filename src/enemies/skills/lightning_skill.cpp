/*
 * Spawns a pair of sparks, replaces the damage that Fire loaded with two separate truncated
 * shares, and shoots it.
 */
#include "enemies/skills/lightning_skill.h"

void LightningSkill::Throw(float damageCirclePercent, float damageLinePercent) const {
    if (Ref<LineLightningBullet> pair = Fire()) {
        pair->SetInfor(Damage(Truncated(damageCirclePercent)), Damage(Truncated(damageLinePercent)),
                       attack->objectBase);
        pair->Shoot(bulletSpeed, Aim());
    }
}
