#pragma once
// B09, the bull. It snorts shots that tire and stay in the way, throws mines (bosses/mine_skill.h), and rams: its horns
// sink, it dashes, and its furnace bursts. In its rage it charges through the whole field, with lasers on its horns.
#include "bosses/boss_attack.h"
#include "enemies/skills/beam_skill.h"
#include "enemies/skills/tracked_shot_skill.h"
#include "foundation/countdowner.h"

struct B09Breath {
    int numberShot = 10;
    float deltaShot = 0.3f, damagePercent = 0.8f, bulletSpeed = 14;
    RECORD(numberShot, deltaShot, damagePercent, bulletSpeed)
};
// Single shots at the ship, which slow down and fade. Those that are left go when the skill ends.
class B09Skill1AttackComponent : public BossSkill<TrackedShotSkill<FrontBullet>, B09Breath> {
public:
    float acceleration = -1, minSpeed = 2;
    float waitTimeBlur = 5; // seconds until a shot begins to fade
    FIELDS(BossSkill, acceleration, minSpeed, waitTimeBlur)

    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
    void Volley() override;
    Routine BlurBullet(Ref<FrontBullet> shot);
    Countdowner blurCoundowner_; // shared: shots whose fades overlap vanish together
};

struct B09Rams {
    int attackCount = 2;
    int delayPerAttack = 1; // seconds of rest before each ram
    int moveSpeed = 28;
    int backardSpeed = -4; // of the wind-up, toward the ship: below 0 it backs away
    float timeBackward = 0.5f;
    float timeAttackBoom = 0.6f; // seconds from the end of the dash to the blast
    RECORD(attackCount, delayPerAttack, moveSpeed, backardSpeed, timeBackward, timeAttackBoom)
};
class B09Skill3AttackComponent : public BossSkill<ChargedSkill, B09Rams> {
public:
    Curve moveCuver;
    TweenAnimation aimMove, dashMove; // of its parts
    Need<Object> reach;               // marks where the blast will be, from the moment of the aim
    Need<Explosioner> explosioner;
    float radiusSpread = 4.5f; // of the blast
    FIELDS(BossSkill, moveCuver, aimMove, dashMove, reach, explosioner, radiusSpread)

    void PreloadIngame() override;
    void StopAttack() override;
    void OnLateFrame() override;

private:
    Routine Steps() override;
    Routine WindUp(float seconds, float speed);
    Routine Dash();
    Routine Blast();
    Vec2 target_; // of the present ram
};

struct B09Charges {
    float attackCount = 3; // a fraction counts as one more
    float aimTime = 1;     // before the first charge
    float moveSpeed = 30, deltaShot = 0.1f, damagePercent = 0.8f;
    RECORD(attackCount, aimTime, moveSpeed, deltaShot, damagePercent)
};
// Its warning line is the lane that its body sweeps. The lane stays lit ahead of it during the charge, because the aim
// between two charges is too short to warn anybody.
class B09RageAttackComponent : public BossSkill<BeamSkill, B09Charges> {
public:
    TweenAnimation aimMove, dashMove; // of its parts
    FIELDS(BossSkill, aimMove, dashMove)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    Routine TakeAim(Wait time);
    Routine ChargeThrough();
    bool activeAim_ = false;
};

class B09Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    const StateGraph& States() const override;
};
