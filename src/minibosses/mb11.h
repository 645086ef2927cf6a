#pragma once
#include "enemies/skills/held_aim.h"
#include "minibosses/miniboss_skill.h"

// MB11, the bat: shows a cone as a warning, and fires fans into it. Its other skill is
// MinibossLightningSkill.
class MB11Skill01AttackComponent : public HeldAim<MinibossAttackComponent<FrontBullet>> {
public:
    Need<Transform> warningLine; // the cone; unscaled it is 1 unit long and, at its end, 1 unit wide
    float h = 12;                // the cone's length
    float delayAfterAttack = 0.5f;
    int numberBullet = 7; // rounded up to an odd number
    float spreadAngle = 10, bulletSpeed = 12;
    FIELDS(HeldAim, warningLine, h, delayAfterAttack, numberBullet, spreadAngle, bulletSpeed)

    void StopAttack() override;

private:
    Routine Steps() override;
    void Volley() override;
    void ShowWarning();
};
