#pragma once
// B07, the ghost moth, vanishes and appears at another place. Its mouth fires bullets that fly in waves, the
// eyes on its wings fire rings, and its feelers fire homing bullets. In its rage it spins, and fires from a
// barrel at each corner.
#include "bosses/boss_attack.h"
#include "bosses/boss_move.h"
#include "combat/bullets/homing_bullet.h"
#include "foundation/range_value.h"

struct B07Breath {
    int numberShot = 4;
    int numberBullet = 2; // bullets of a row, without the middle one: 2 gives a row of 3
    float deltaShot = 0.7f, damagePercent = 0.8f, bulletSpeed = 6;
    RECORD(numberShot, numberBullet, deltaShot, damagePercent, bulletSpeed)
};
// Fires rows of bullets that fly in waves.
class B07Skill1AttackComponent : public BossVolleySkill<FrontBullet, B07Breath> {
public:
    RangeFloatValue amplitudeRange{0.6f, 1.4f}; // how far a bullet swings to each side
    RangeFloatValue cycleRange{0.5f, 1};        // waves a second
    float distance = 1.8f;                      // between two bullets of a row
    FIELDS(BossVolleySkill, amplitudeRange, cycleRange, distance)

    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};

struct B07Feelers {
    int numberShot = 4;
    float timeDelayPerAttack = 0.25f; // seconds from taking aim to the shot
    float deltaShot = 0.35f, damagePercent = 1, bulletSpeed = 7, bulletAcceler = 1;
    float delayHoming = 0.3f, timeLife = 1.5f; // seconds of straight flight, and of hunting
    RECORD(numberShot, timeDelayPerAttack, deltaShot, damagePercent, bulletSpeed, bulletAcceler, delayHoming,
           timeLife)
};
// Fires homing bullets from the right and the left feeler in turn.
class B07Skill3AttackComponent : public BossSkill<ShotSkill<HomingBullet>, B07Feelers> {
public:
    Need<Transform> firePointLeft, firePointRight;
    Need<Particles> appearEffect;
    FIELDS(BossSkill, firePointLeft, firePointRight, appearEffect)

    void PreloadIngame() override;
    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
};

struct B07Wheel {
    int numberTurn = 3, numberShot = 14;
    float deltaTurn = 0.8f, deltaShot = 0.12f, damagePercent = 0.8f, bulletSpeed = 8, bulletAcceler = 0;
    RECORD(numberTurn, numberShot, deltaTurn, deltaShot, damagePercent, bulletSpeed, bulletAcceler)
};
// The boss spins by 10 * speedRotateLook degrees a second while its barrels fire. After each series of shots
// it spins the other way.
class B07RageAttackComponent : public BossVolleySkill<FrontBullet, B07Wheel> {
public:
    FIELDS(BossVolleySkill)

    void Updating() override;

private:
    Routine Steps() override;
    void Volley() override;
    float spin_ = 0; // 1 is counter-clockwise, -1 clockwise, 0 still
};

class B07Move : public RageFlight {
public:
    // Despite its name, plays where the boss vanishes.
    Need<Particles> appearEffect;
    Need<Particles> disappearEffect; // despite its name, plays where the boss appears again
    TweenAnimation foldMove;         // hides the boss during the flight, and makes its collider thin
    FIELDS(RageFlight, appearEffect, disappearEffect, foldMove)

    void StartMoveAfterAttack() override;
    void StartMoveRage() override;
    void PreloadIngame() override;
    void Initialize() override { foldMove.ResetState(); }

private:
    void Unfold();
};

class B07Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    void PreloadIngame() override;
    const StateGraph& States() const override;
};
