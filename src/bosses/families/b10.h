#pragma once
// B10, the storm queen: balls of lightning that hunt, others that lie in wait, and pairs of children with lightning between them. In
// her rage two walls of it close the sides while she sprays.
#include "bosses/boss_attack.h"
#include "combat/bullets/rotate_bullets.h"
#include "foundation/range_value.h"
#include "minibosses/minions/me03b10.h"

// Flies to its place and stays there for a while: whoever stays in it is hurt again and again.
class B10LightningBallBullet : public RotateFrontBullet {
public:
    FIELDS(RotateFrontBullet)
    void Shoot(Vec2 pointTarget, float speed, float lifeTime);
    void OnStep() override;

private:
    Vec2 targetPosition_;
    float lifeTime_ = 0; // left
};

struct B10Zone {
    int numberShot = 5;
    float deltaShot = 0.35f, damagePercent = 0.8f, bulletSpeed = 10, lifeTime = 5;
    RECORD(numberShot, deltaShot, damagePercent, bulletSpeed, lifeTime)
};
class B10Skill2AttackComponent : public BossVolleySkill<B10LightningBallBullet, B10Zone> {
public:
    Area zoneArea{{0.9f, 0.7f}, {0.1f, 0.15f}};
    float minDistance = 4;    // between two
    float deltaAttack = 0.6f; // seconds between two hits
    FIELDS(BossVolleySkill, zoneArea, minDistance, deltaAttack)

    void StartAttack() override;

private:
    void Volley() override;
    std::vector<Vec2> points_; // still free
};

struct B10Pairs {
    int numberShot = 1;
    float deltaShot = 1, damageMiniEnemyPercent = 0.8f, hpPercent = 0.03f; // shares of her own
    float minDistance = 6, maxDistance = 10;                               // between the two
    RECORD(numberShot, deltaShot, damageMiniEnemyPercent, hpPercent, minDistance, maxDistance)
};
class B10Skill3AttackComponent : public BossSkill<ChargedSkill, B10Pairs> {
public:
    Template<ME03B10Base> elder, younger;
    Area area{{0.8f, 0.7f}, {0.2f, 0.4f}};
    FIELDS(BossSkill, elder, younger, area)

    void PreloadIngame() override;

private:
    Routine Steps() override;
    void SendPair();
    Ref<ME03B10Base> Send(const Template<ME03B10Base>& me, Vec2 place);
};

struct B10Storm {
    RangeFloatValue rangeSpreadAngle{-35, 35};
    int numberShot = 40;
    float deltaShot = 0.1f, damagePercent = 0.8f, bulletSpeed = 8;
    RECORD(rangeSpreadAngle, numberShot, deltaShot, damagePercent, bulletSpeed)
};
class B10RageAttackComponent : public BossVolleySkill<FrontBullet, B10Storm> {
public:
    Ref<LightningLine> leftLine, rightLine;
    float length = 12, speedMove = 10; // of each half; units a second
    float delayAfterAttack = 1.5f;     // while they shrink
    FIELDS(BossVolleySkill, leftLine, rightLine, length, speedMove, delayAfterAttack)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void Volley() override;
    float reach_ = 0, wanted_ = 0; // of the lines
};

class B10Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    const StateGraph& States() const override;
};
