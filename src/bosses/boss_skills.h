#pragma once
// Skills that several bosses have, each with its own numbers.
#include "bosses/boss_attack.h"
#include "enemies/guardians/guardian_move.h"
#include "enemies/skills/beam_skill.h"
#include "foundation/range_value.h"

struct BossFan {
    int numberShot = 3, numberBullet = 5; // numberBullet is rounded up to an odd number
    float deltaShot = 0.7f, spreadAngle = 14, damagePercent = 1, bulletSpeed = 7;
    RECORD(numberShot, numberBullet, deltaShot, spreadAngle, damagePercent, bulletSpeed)
};
// Fires fans of bullets in the direction that the boss faces. The boss keeps turning to the ship.
class BossFanSkill : public BossVolleySkill<FrontBullet, BossFan> {
public:
    FIELDS(BossVolleySkill)
    void Updating() override { LookAtShip(); }

protected:
    void FireFan(Vec2 aim);
    void Volley() override;
};

struct BossRing {
    int numberShot = 3, numberBullet = 10;
    float deltaShot = 0.8f, damagePercent = 0.8f, bulletSpeed = 6, bulletAcceler = 0;
    RECORD(numberShot, numberBullet, deltaShot, damagePercent, bulletSpeed, bulletAcceler)
};
// Fires rings of bullets from all muzzles at once, while the boss faces straight down.
class BossRingSkill : public BossVolleySkill<FrontBullet, BossRing> {
public:
    RangeIntValue randomAngle{0, 30}; // degrees by which each ring is turned
    FIELDS(BossVolleySkill, randomAngle)

    void Updating() override { Move().LookDown(); }

private:
    void Volley() override;
};

struct BossBeam {
    int numberShot = 2;
    float durantionShot = 0.8f, deltaDamage = 0.3f, damagePercent = 1;
    RECORD(numberShot, durantionShot, deltaDamage, damagePercent)
};
// Repeats two steps: warning lines follow the ship, then the beams burn where the lines pointed last.
class BossBeamSkill : public BossSkill<BeamSkill, BossBeam> {
public:
    float lookSpeed = 6, warningTime = 1;
    FIELDS(BossSkill, lookSpeed, warningTime)

    void Updating() override;

private:
    Routine Steps() override;
};
