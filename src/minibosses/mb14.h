#pragma once
#include "combat/bullets/line_lightning_bullet.h"
#include "enemies/skills/beam_skill.h"
#include "foundation/range_value.h"
#include "minibosses/miniboss_base.h"
#include "minibosses/miniboss_move.h"
#include "minibosses/miniboss_skill.h"

// MB14, the swordfish: fires rows of waves, or lightning between two sparks. When it has lost half of its hit points,
// it charges through the field behind a laser, once in its life.
class MB14Attack : public MinibossAttack {
public:
    float percentAttackSpecial = 0.5f; // of its hit points
    Ref<Skill> specialAttack;
    FIELDS(MinibossAttack, percentAttackSpecial, specialAttack)

    bool isSpecialState = false; // it is due or running
    void CheckPhase();
    void ChooseAttack(); // what runs already goes on
    void StartSpecialAttack() { SetCurrentAttack(specialAttack); }
    void EndSpecialAttack() { isSpecialState = false; }
    void EndAttack() override;

    const StateGraph& States() const override;
    void Initialize() override;

protected:
    std::vector<Ref<Skill>> AllSkills() const override;

private:
    bool hasSpecital_ = false; // had it in this life
};

class MB14Health : public CharacterHealth {
public:
    FIELDS(CharacterHealth)
    void HPReduce(int hp) override;
};

class MB14Move : public MinibossMove {
public:
    FIELDS(MinibossMove)
    void Knockback(Vec2 from) override;
};

class MB14Skill01AttackComponent : public MinibossAttackComponent<FrontBullet> {
public:
    RangeFloatValue amplitudeRange{0.6f, 1.4f}, cycleRange{0.5f, 1}; // of their waves
    float distance = 1.2f;                                           // between two
    int numberBullet = 2;                                            // beside the middle one
    float bulletSpeed = 7;
    FIELDS(MinibossAttackComponent, amplitudeRange, cycleRange, distance, numberBullet, bulletSpeed)

    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};

// The beetle and the bat have it, too.
class MB14Skill02AttackComponent : public ShotSkill<LineLightningBullet> {
public:
    int numberShot = 3;
    float deltaShot = 0.8f;
    float damageCirclePercent = 0.8f, damageLinePercent = 0.6f; // shares of its attack
    float bulletSpeed = 7;
    FIELDS(ShotSkill, numberShot, deltaShot, damageCirclePercent, damageLinePercent, bulletSpeed)

    void Updating() override { LookAtShip(); }

private:
    Routine Steps() override;
    void Volley() override;
};

class MB14SpecialAttackComponent : public BeamSkill {
public:
    int attackCount = 3; // how often it crosses the field
    float moveSpeed = 22;
    float deltaShot = 0.3f, damagePercent = 0.8f; // seconds between two hits; share of its attack
    TweenAnimation rushMove;                      // of its body, while it charges
    std::vector<Ref<Trail>> trails;
    FIELDS(BeamSkill, attackCount, moveSpeed, deltaShot, damagePercent, rushMove, trails)

    void StartAttack() override; // no state waits for it
    void Attacking() override {}
    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    Routine Cross();
    void ShowRush(bool shows);
    bool aims_ = false, isMoving_ = false;
};
