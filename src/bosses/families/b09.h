#pragma once
// B09, the bull. It snorts shots that tire and stay in the way, throws mines out of its hump, and rams: its horns sink, then it is
// there, and its furnace bursts. In its rage it charges through the whole field, again and again, with light on its horns.
#include "bosses/boss_attack.h"
#include "combat/bullets/boom_front_bullet.h"
#include "enemies/skills/beam_skill.h"

struct B09Breath {
    int numberShot = 10;
    float deltaShot = 0.3f, damagePercent = 0.8f, bulletSpeed = 14;
    RECORD(numberShot, deltaShot, damagePercent, bulletSpeed)
};
// Each at the ship. They slow down, and fade after a while.
class B09Skill1AttackComponent : public BossVolleySkill<FrontBullet, B09Breath> {
public:
    float acceleration = -4, minSpeed = 1.5f;
    float waitTimeBlur = 3; // seconds
    FIELDS(BossVolleySkill, acceleration, minSpeed, waitTimeBlur)

private:
    void Volley() override;
};

struct B09Mines {
    int boomCount = 6;
    float timePerShot = 0.4f, damagePercent = 1, bulletSpeed = 16;
    float explosionTime = 1.2f, blastRadius = 3; // seconds that one lies there
    RECORD(boomCount, timePerShot, damagePercent, bulletSpeed, explosionTime, blastRadius)
};
class B09Skill2AttackComponent : public BossSkill<ShotSkill<BoomFrontBullet>, B09Mines> {
public:
    Area rangeSpawnBullet{{0.9f, 0.6f}, {0.1f, 0.08f}};
    float distancePerBullet = 4;
    FIELDS(BossSkill, rangeSpawnBullet, distancePerBullet)

private:
    Routine Steps() override;
};

struct B09Rams {
    int attackCount = 2;
    float delayPerAttack = 0.5f, moveSpeed = 28;
    RECORD(attackCount, delayPerAttack, moveSpeed)
};
class B09Skill3AttackComponent : public BossSkill<ChargedSkill, B09Rams> {
public:
    float timeBackward = 0.6f, backardSpeed = 4; // it takes a run-up
    float timeAim = 0.4f;                        // that it holds still, and its aim
    Curve moveCuver;
    TweenAnimation aimMove, dashMove; // of its parts
    Ref<Object> reach;                // shows the blast that will come
    Template<Explosioner> explosioner;
    float timeAttackBoom = 0.4f, radiusSpread = 4.5f;
    FIELDS(BossSkill, timeBackward, backardSpeed, timeAim, moveCuver, aimMove, dashMove, reach, explosioner,
           timeAttackBoom, radiusSpread)

    void PreloadIngame() override;
    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void Burst();
    bool backs_ = false;
};

struct B09Charges {
    int attackCount = 3;
    float moveSpeed = 30, deltaShot = 0.1f, damagePercent = 0.8f;
    RECORD(attackCount, moveSpeed, deltaShot, damagePercent)
};
// Lines show its way.
class B09RageAttackComponent : public BossSkill<BeamSkill, B09Charges> {
public:
    float aimTime = 1, aimTimeAgain = 0.5f; // before the first one; before the others, from above the screen
    TweenAnimation aimMove, dashMove;
    FIELDS(BossSkill, aimTime, aimTimeAgain, aimMove, dashMove)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    float speed_ = 0; // ahead
};

class B09Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    const StateGraph& States() const override;
};
