#pragma once
// B03, the lion: a ring of nodes turns round it and stops shots. It roars rings, lightning, or a fan into a cone that it has shown.
// In its rage the ring breathes, with lightning for spokes, until the last node has fallen.
#include "bosses/boss_skills.h"
#include "combat/bullets/line_lightning_bullet.h"

class MiniShieldBase;

class B03Base : public BossBase {
public:
    Ref<Transform> shieldContainer; // the ring: below it are its nodes
    float radius = 4.1f;
    float timeStagger = 6;            // seconds that it stays away when all nodes have fallen
    float rageRotateShield = 40;      // degrees a second, clockwise
    float maxHPShieldPercent = 0.02f; // of the boss's, for each node
    float attackShieldPercent = 0.8f; // by touching
    float attackLightPercent = 0.6f;  // by lightning
    FIELDS(BossBase, shieldContainer, radius, timeStagger, rageRotateShield, maxHPShieldPercent,
           attackShieldPercent, attackLightPercent)

    std::vector<Ref<MiniShieldBase>> shields;
    bool CanStagger() const; // all nodes have fallen
    void RestoreAllShield();
    float CurrentRadius() const { return currentRadius_; }
    void SetRadius(float radius);

    void OnCreate() override;
    void Initialize() override;
    void Updating() override;
    void Die() override;
    void Destroy() override;

private:
    void UpdateRing();
    float currentRadius_ = 0, angle_ = 0;
    Countdowner staggerCountdowner_;
};

struct B03Lightning {
    int numberShot = 3;
    float deltaShot = 0.9f, damageCirclePercent = 0.8f, damageLinePercent = 0.6f, bulletSpeed = 6;
    RECORD(numberShot, deltaShot, damageCirclePercent, damageLinePercent, bulletSpeed)
};
class B03Skill2AttackComponent : public BossSkill<ShotSkill<LineLightningBullet>, B03Lightning> {
public:
    FIELDS(BossSkill)

private:
    Routine Steps() override;
    void Volley() override;
};

// Shows where its fans will go, then holds still.
class B03Skill3AttackComponent : public BossFanSkill {
public:
    Ref<Transform> warningLine; // the cone, 1 unit long and as wide at its end
    float h = 25;               // how long it shall be
    FIELDS(BossFanSkill, warningLine, h)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void DrawWarning();
};

class B03RageAttackComponent : public Skill {
public:
    float lengthMove = 4; // of the nodes, out and in again
    float moveSpeed = 5;
    float delayMoveOut = 1; // seconds that they stay near it
    float rim = 2.6f;       // where the lightning begins, from its middle
    FIELDS(Skill, lengthMove, moveSpeed, delayMoveOut, rim)

    void Updating() override;

private:
    Routine Steps() override;
    Routine Pulse();
    Routine Slide(float radius);
};

class B03Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    const StateGraph& States() const override;
};
