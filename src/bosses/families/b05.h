#pragma once
// B05, the stag beetle, cuts with light: its scissors part or close, the rails under its wings burn all round, and in its rage it
// strikes anywhere in a cone.
#include "bosses/boss_attack.h"
#include "enemies/skills/burst_skill.h"

struct B05Cut {
    float duration = 3, deltaShot = 0.35f, damagePercent = 0.8f; // seconds between two hits
    RECORD(duration, deltaShot, damagePercent)
};
// Two beams, each beside its blade, that part or close.
class B05ScissorsSkill : public BossSkill<BeamSkill, B05Cut> {
public:
    std::vector<Ref<Transform>> left, right; // what turns on each side
    float angleRest = 30;                    // how far open
    float angleStart = 6, angleEnd = 80;     // of its cut
    float bulletSpeed = 18;                  // degrees a second
    float delayCut = 0;                      // seconds that the beams hold still
    FIELDS(BossSkill, left, right, angleRest, angleStart, angleEnd, bulletSpeed, delayCut)

    void Initialize() override;
    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void Open(float angle, float speed, float delay = 0);
};

struct B05Wheel {
    int laserCount = 3;
    float duration = 3, deltaShot = 0.35f, damagePercent = 0.8f;
    RECORD(laserCount, duration, deltaShot, damagePercent)
};
// Beams all round, from the middle of the screen, which turn with it.
class B05WheelSkill : public BossSkill<BeamSkill, B05Wheel> {
public:
    Template<Laser> bulletPrefab, waringPrefab;
    int numberPreload = 5;
    float rotateSpeed = 20;
    FIELDS(BossSkill, bulletPrefab, waringPrefab, numberPreload, rotateSpeed)

    void PreloadIngame() override;
    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void SpawnLaser();
    bool turns_ = false;
};

struct B05Salvos {
    int attackCount = 2;
    RECORD(attackCount)
};
class B05RageAttackComponent : public BossSkill<BurstSkill, B05Salvos> {
public:
    FIELDS(BossSkill)
    void Updating() override { BurstSkill::Updating(); }

private:
    int AttackCount() const override { return Row().attackCount; }
};
