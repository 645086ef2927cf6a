#pragma once
// B03, the lion: a ring of shield nodes turns round it and stops shots. It fires rings, lightning, or fans into a cone
// that it shows first. In its rage the ring pulses, with lightning for spokes, until the last node has fallen.
#include "bosses/boss_move.h"
#include "bosses/boss_skills.h"
#include "enemies/skills/held_aim.h"
#include "enemies/skills/lightning_skill.h"

class MiniShieldBase;

class B03Base : public BossBase {
public:
    Need<Transform> shieldContainer;  // the ring; its children are the nodes
    float radius = 4.1f;              // of the ring at rest
    float timeStagger = 6;            // seconds from the fall of the last node to the ring's return
    float rageRotateShield = 40;      // degrees a second, clockwise
    float maxHPShieldPercent = 0.02f; // a node's share of the boss's hit points
    float attackShieldPercent = 0.8f; // share of the boss's attack that a node deals by touch
    float attackLightPercent = 0.6f;  // and by its lightning
    FIELDS(BossBase, shieldContainer, radius, timeStagger, rageRotateShield, maxHPShieldPercent,
           attackShieldPercent, attackLightPercent)

    std::vector<Ref<MiniShieldBase>> shields;
    bool CanStagger() const; // all nodes have fallen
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
    void StartMoveRage() override; // straight and at an even speed to a point of the appear area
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

// Aims behind a cone that shows where its fans will go, then holds that aim while it fires.
class B03Skill3AttackComponent : public HeldAim<BossFanSkill> {
public:
    Need<Transform> warningLine; // the cone, drawn 1 unit long and 1 unit wide at its end
    float h = 25;                // the cone's length
    FIELDS(HeldAim, warningLine, h)

    void StopAttack() override;

private:
    Routine Steps() override;
    void Volley() override { FireFan(Aim()); }
    void DrawWarning();
};

// The nodes slide out and in without rest; their own templates say how far and how fast.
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
