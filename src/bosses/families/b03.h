#pragma once
// B03, the lion. A ring of shield nodes turns round it and stops shots. It fires rings, lightning, or fans
// into a cone that it shows first. In its rage the ring widens and narrows, with lightning from its centre to
// each node, until all nodes are dead.
#include "bosses/boss_move.h"
#include "bosses/boss_skills.h"
#include "enemies/skills/held_aim.h"
#include "enemies/skills/lightning_skill.h"

class MiniShieldBase;

class B03Base : public BossBase {
public:
    Need<Transform> shieldContainer;  // the ring; its children are the nodes
    float radius = 4.1f;              // the ring's radius; in a rage the ring widens
    float timeStagger = 6;            // seconds from the death of the last node to the ring's return
    float rageRotateShield = 40;      // degrees a second, clockwise
    float maxHPShieldPercent = 0.02f; // a node's share of the boss's hit points
    float attackShieldPercent = 0.8f; // share of the boss's attack that a node deals by touch
    float attackLightPercent = 0.6f;  // share of the boss's attack that a node's lightning deals
    FIELDS(BossBase, shieldContainer, radius, timeStagger, rageRotateShield, maxHPShieldPercent,
           attackShieldPercent, attackLightPercent)

    std::vector<Ref<MiniShieldBase>> shields;
    bool CanStagger() const; // true when all nodes are dead
    void RestoreAllShield();

    void OnCreate() override;
    void Initialize() override;
    void Updating() override;
    void Die() override;
    void Destroy() override;

private:
    void UpdateRing();
    float angle_ = 0;
    Countdowner staggerCountdowner_;
};

class B03Move : public RageFlight {
public:
    FIELDS(RageFlight)
    void StartMoveRage() override; // flies straight, at a constant speed, to a random place in appearArea
};

struct B03Lightning {
    int numberShot = 3;
    float deltaShot = 0.9f, damageCirclePercent = 0.8f, damageLinePercent = 0.6f;
    RECORD(numberShot, deltaShot, damageCirclePercent, damageLinePercent)
};
class B03Skill2AttackComponent : public BossSkill<LightningSkill, B03Lightning> {
public:
    FIELDS(BossSkill)

private:
    Routine Steps() override;
    void Volley() override { Throw(Row().damageCirclePercent, Row().damageLinePercent); }
};

// A cone follows the ship and shows where the fans will go. Then the boss fires them without turning.
class B03Skill3AttackComponent : public HeldAim<BossFanSkill> {
public:
    Need<Transform> warningLine; // the cone; unscaled it is 1 unit long and, at its end, 1 unit wide
    float h = 25;                // the cone's length
    FIELDS(HeldAim, warningLine, h)

    void StopAttack() override;

private:
    Routine Steps() override;
    void Volley() override { FireFan(Aim()); }
    void DrawWarning();
};

// The nodes slide out and in without a pause. Their templates set how far and how fast.
class B03RageAttackComponent : public Skill {
public:
    FIELDS(Skill)

private:
    Routine Steps() override;
    Routine Pulse();
};

class B03Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    const StateGraph& States() const override;
};
