#pragma once
// B11, the flying fortress: its mortar throws a shell that bursts into a ring, its guns fire fans, a lens on its brow burns. In its
// rage it comes after the ship with two blades of light.
#include "bosses/boss_skills.h"
#include "combat/bullets/auto_explosion_bullet.h"

struct B11Shell {
    int numberShot = 1, childCount = 10; // shells, and the bullets of each one's ring
    float deltaShot = 0.8f, damagePercent = 0.9f, damagePercentChild = 1;
    float speedBulletParent = 12, speedBulletChild = 6;
    RECORD(numberShot, childCount, deltaShot, damagePercent, damagePercentChild, speedBulletParent,
           speedBulletChild)
};
// Each lands where the ship was.
class B11Skill1AttackComponent : public BossVolleySkill<AutoExplosionBullet, B11Shell> {
public:
    Template<FrontBullet> bulletChild;
    int numberPreloadChild = 20;
    float timeMove = 20; // its flight takes so many seconds at a speed of 1
    FIELDS(BossVolleySkill, bulletChild, numberPreloadChild, timeMove)

    void PreloadIngame() override;

private:
    void Volley() override;
    void SpawnChild(Vec2 place);
};

class B11RageAttackComponent : public BeamSkill {
public:
    Ref<Transform> wings; // turns the beams
    float duration = 6, deltaShot = 0.35f, damagePercent = 0.6f;
    float rotateSpeed = 300;  // degrees a second
    float smoothSpeed = 0.6f; // share of the way to the ship, a second
    FIELDS(BeamSkill, wings, duration, deltaShot, damagePercent, rotateSpeed, smoothSpeed)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    bool hunts_ = false;
};
