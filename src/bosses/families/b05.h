#pragma once
// B05, the stag beetle, fights with lasers only: two beams that open or close like scissors, a wheel of beams
// from the middle of the screen, and in its rage single bursts at random angles within a cone.
#include "bosses/boss_attack.h"
#include "bosses/boss_move.h"
#include "enemies/skills/burst_skill.h"

// Turns only the boss's head. If the boss has no head, the whole body turns.
class B05Move : public BossMove {
public:
    Ref<Transform> head; // optional; its right axis is its front
    FIELDS(BossMove, head)

    using BossMove::LookAngle;
    void LookAngle(float angle, float speedLook) override;
    void Rotate(float speed) override;
};

struct B05Cut {
    float duration = 3, damagePercent = 0.8f;
    float deltaShot = 0.35f; // seconds between two hits
    RECORD(duration, deltaShot, damagePercent)
};
// Two beams that turn in opposite directions. Angles are degrees, counter-clockwise from the direction that
// the boss faces.
class B05ScissorsSkill : public BossSkill<BeamSkill, B05Cut> {
public:
    Need<Transform> pivot1, pivot2;           // each carries a beam and its warning line
    Need<Transform> blade1, blade2;           // pictures that turn with the beams
    float angleStart = 30, angleStart2 = -30; // angles of the first and the second beam
    float angleRest = 30;                     // angle of the blades between attacks
    float bulletSpeed = 10;                   // how fast each beam turns, in degrees a second
    FIELDS(BossSkill, pivot1, pivot2, blade1, blade2, angleStart, angleStart2, angleRest, bulletSpeed)

    void Initialize() override;
    void Updating() override;
    void StopAttack() override;

protected:
    Routine Steps() override;
    virtual Routine Sweep() = 0; // runs while the beams burn
    float Angle() const;         // angle of the first beam, from 0 to 360
    void Open(float degrees);    // turns the first beam by `degrees`, the second by `-degrees`

private:
    void SwingBlades(float angle1, float angle2);
};

// The beams move apart as soon as they burn.
class B05Skill1AttackComponent : public B05ScissorsSkill {
public:
    FIELDS(B05ScissorsSkill)

private:
    Routine Sweep() override;
};

// The beams stand still for delayAttack seconds. Then they close, until the first beam has reached angleEnd.
class B05Skill3AttackComponent : public B05ScissorsSkill {
public:
    float angleEnd = 30;
    FIELDS(B05ScissorsSkill, angleEnd)

    void StartAttack() override { RestartBlinking(); }

private:
    Routine Sweep() override;
};

struct B05Wheel {
    int laserCount = 3;
    float duration = 3, deltaShot = 0.35f, damagePercent = 0.8f;
    RECORD(laserCount, duration, deltaShot, damagePercent)
};
// The boss flies to the middle of the screen. Beams burn from there in all directions and turn with it.
class B05Skill2AttackComponent : public BossSkill<BeamSkill, B05Wheel> {
public:
    Need<Laser> bulletPrefab, waringPrefab;
    int numberPreload = 5;
    float rotateSpeed = 20; // degrees a second, counter-clockwise
    FIELDS(BossSkill, bulletPrefab, waringPrefab, numberPreload, rotateSpeed)

    void PreloadIngame() override;
    void Updating() override;
    void StopAttack() override;

private:
    bool SpawnsLasers() const override { return true; }
    Routine Steps() override;
    void SpawnLaser();
    bool turns_ = false;
};

class B05RageAttackComponent : public BurstSkill {
public:
    std::vector<int> attackStack; // how many series of bursts each rage has
    FIELDS(BurstSkill, attackStack)

    void Check() const override;

private:
    int AttackCount() const override;
};
