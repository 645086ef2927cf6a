#pragma once
// B09, the bull. It fires shots that slow down and stay in the way, throws mines (bosses/mine_skill.h), or
// rushes to the ship's place and causes an explosion there. In its rage it rushes through the whole field,
// with lasers on its horns.
#include "bosses/boss_attack.h"
#include "enemies/skills/beam_skill.h"
#include "enemies/skills/tracked_shot_skill.h"
#include "foundation/countdowner.h"

struct B09Breath {
    int numberShot = 10;
    float deltaShot = 0.3f, damagePercent = 0.8f, bulletSpeed = 14;
    RECORD(numberShot, deltaShot, damagePercent, bulletSpeed)
};
// Fires single shots at the ship. The shots slow down and fade. When the skill ends, it removes all shots
// that are left.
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
    // Counts down until all fading shots vanish together. Each shot that begins to fade sets it back to 1.
    Countdowner blurCoundowner_;
};

struct B09Blasts {
    int attackCount = 2;
    int delayPerAttack = 1; // seconds of rest before each rush
    int moveSpeed = 28;
    int backardSpeed = -4; // speed toward the ship before the rush; negative: away from it
    float timeBackward = 0.5f;
    float timeAttackBoom = 0.6f; // seconds from the end of the rush to the explosion
    RECORD(attackCount, delayPerAttack, moveSpeed, backardSpeed, timeBackward, timeAttackBoom)
};
class B09Skill3AttackComponent : public BossSkill<ChargedSkill, B09Blasts> {
public:
    Curve moveCuver;
    // They move the body's parts. `aimMove` starts with the parts in their places, so it must be reset last.
    TweenAnimation aimMove, rushMove;
    Need<Object> reach; // shows where the explosion will be
    Need<Explosioner> explosioner;
    float radiusSpread = 4.5f; // radius of the explosion
    FIELDS(BossSkill, moveCuver, aimMove, rushMove, reach, explosioner, radiusSpread)

    void PreloadIngame() override;
    void StopAttack() override;
    void OnLateFrame() override;

private:
    Routine Steps() override;
    Routine WindUp(float seconds, float speed);
    Routine Rush();
    Routine Blast();
    Vec2 target_; // the place to which the boss rushes
};

struct B09Rushes {
    float attackCount = 3; // number of rushes through the field, rounded up
    float aimTime = 1;     // seconds of aiming before the first rush
    float moveSpeed = 30, deltaShot = 0.1f, damagePercent = 0.8f;
    RECORD(attackCount, aimTime, moveSpeed, deltaShot, damagePercent)
};
// The boss rushes through the field several times. A warning line shows its way. The line is always visible,
// because the boss rests only 0.1 seconds between two rushes.
class B09RageAttackComponent : public BossSkill<BeamSkill, B09Rushes> {
public:
    // They move the body's parts. `aimMove` starts with the parts in their places, so it must be reset last.
    TweenAnimation aimMove, rushMove;
    FIELDS(BossSkill, aimMove, rushMove)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    Routine TakeAim(Wait time);
    Routine RushThrough();
    bool activeAim_ = false;
};

class B09Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    const StateGraph& States() const override;
};
