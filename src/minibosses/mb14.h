#pragma once
#include "enemies/skills/beam_skill.h"
#include "foundation/range_value.h"
#include "minibosses/miniboss_base.h"
#include "minibosses/miniboss_move.h"
#include "minibosses/miniboss_skill.h"

// MB14, the swordfish: fires rows of bullets that fly in waves. Its other skill is MinibossLightningSkill.
// When it has lost half of its hit points, it flies through the field behind a laser, but only once.
class MB14Attack : public MinibossAttack {
public:
    float percentAttackSpecial = 0.5f; // the special attack comes at this share of its hit points
    Need<Skill> specialAttack;
    FIELDS(MinibossAttack, percentAttackSpecial, specialAttack)

    bool isSpecialState = false; // the Special state is due or running
    void CheckPhase();
    void ChooseAttack(); // chooses a skill, unless the special attack is running
    void StartSpecialAttack() { SetCurrentAttack(specialAttack); }
    void EndSpecialAttack() { isSpecialState = false; }
    void EndAttack() override;

    const StateGraph& States() const override;
    void Initialize() override;

protected:
    std::vector<Ref<Skill>> AllSkills() const override;

private:
    bool hasSpecital_ = false; // the special attack has already been triggered; it comes only once
};

class MB14Health : public CharacterHealth {
public:
    FIELDS(CharacterHealth)
    void HPReduce(int hp) override;
};

class MB14Move : public MinibossMove {
public:
    bool canKnockBack = true; // false: nothing pushes it back until its special attack is over
    FIELDS(MinibossMove, canKnockBack)

protected:
    bool CanBePushed() const override;
    void GetPushed(Vec2 from) override; // pushes the miniboss without turning it
};

class MB14Skill01AttackComponent : public MinibossAttackComponent<FrontBullet> {
public:
    RangeFloatValue amplitudeRange{0.6f, 1.4f}, cycleRange{0.5f, 1}; // random for each bullet
    float distance = 1.2f;                                           // between two bullets of a row
    int numberBullet = 2; // bullets in a row, not counting the middle one
    float bulletSpeed = 7;
    FIELDS(MinibossAttackComponent, amplitudeRange, cycleRange, distance, numberBullet, bulletSpeed)

    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};

// Aims, then rushes across the field behind a short laser. The next rushes start at the top centre, after a
// very short aim.
class MB14SpecialAttackComponent : public BeamSkill {
public:
    float aimTime = 1;   // seconds of aiming before the first rush
    int attackCount = 3; // number of rushes across the field
    float moveSpeed = 22;
    int laserCenterLength = 5;
    float deltaShot = 0.3f;     // seconds between two hits of the laser
    float damagePercent = 0.8f; // share of the miniboss's attack
    TweenAnimation rushMove;    // moves the body's parts during a rush
    std::vector<Ref<Trail>> trails;
    FIELDS(BeamSkill, aimTime, attackCount, moveSpeed, laserCenterLength, deltaShot, damagePercent, rushMove,
           trails)

    void StartAttack() override; // starts the routine, because the Special state never calls Attacking
    void Attacking() override {}
    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    Routine Rush();
    void ShowRush(bool shows);
    bool activeAim_ = false, isMoving_ = false;
    Tween return_;
};
