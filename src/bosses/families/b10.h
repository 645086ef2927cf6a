#pragma once
// B10, the storm queen, fires balls of lightning that hunt the ship or wait for it, and sends out pairs of
// minions with lightning between them. In her rage two walls of lightning close the sides while she sprays
// bullets.
#include "bosses/boss_attack.h"
#include "bosses/minions/me03b10.h"
#include "combat/bullets/homing_bullet.h"
#include "foundation/countdowner.h"
#include "foundation/range_value.h"
#include <optional>

// A homing bullet that flies on after a hit.
class LightningBallHomingBullet : public HomingBullet {
public:
    float deltaAttack = 0.5f; // seconds after a hit in which it can't hit again
    FIELDS(HomingBullet, deltaAttack)

    void Initalize() override;
    void OnStep() override;
    bool IsBlockHit() const override { return deltaAttackCountdowner_.IsCountdowning(); }
    void Hit(Collider& other) override;

private:
    Countdowner deltaAttackCountdowner_;
};

struct B10Hunters {
    int numberShot = 5;
    float deltaShot = 0.6f, damagePercent = 0.8f, bulletSpeed = 5, bulletAcceler = 0.5f;
    float delayHoming = 0.5f, lifeTime = 3; // seconds of straight flight, and then of hunting
    RECORD(numberShot, deltaShot, damagePercent, bulletSpeed, bulletAcceler, delayHoming, lifeTime)
};
// Fires balls that hunt the ship. All of them start in the direction of the first one.
class B10Skill1AttackComponent : public BossVolleySkill<LightningBallHomingBullet, B10Hunters> {
public:
    FIELDS(BossVolleySkill)

    void StartAttack() override { direction_.reset(); }
    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
    std::optional<Vec2> direction_;
};

// Flies to its place and stays there. Every `deltaAttack` seconds it can hit a ship that touches it.
class B10LightningBallBullet : public FrontBullet {
public:
    FIELDS(FrontBullet)

    void SetInfo(float deltaAttack, float lifeTime);
    void ShootAt(Vec2 pointTarget, float speed, float acceleration);
    void OnStep() override;
    void Hit(Collider& other) override;

private:
    void FallQuiet();
    Vec2 targetPosition_;
    float deltaAttack_ = 0;
    Countdowner lifeTimeCountdowner_, deltaAttackCountdonwer_;
};

struct B10Zone {
    int numberShot = 5;
    float deltaShot = 0.35f, damagePercent = 0.8f, bulletSpeed = 10, bulletAcceler = 0, lifeTime = 5;
    RECORD(numberShot, deltaShot, damagePercent, bulletSpeed, bulletAcceler, lifeTime)
};
class B10Skill2AttackComponent : public BossVolleySkill<B10LightningBallBullet, B10Zone> {
public:
    Area zoneArea{{0.9f, 0.7f}, {0.1f, 0.15f}};
    float minDistance = 4;    // between two balls
    float deltaAttack = 0.6f; // seconds between two hits of a ball
    FIELDS(BossVolleySkill, zoneArea, minDistance, deltaAttack)

    void StartAttack() override { points_.clear(); }
    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
    std::vector<Vec2> points_; // places of the balls in this attack
};

struct B10Pairs {
    int numberShot = 1;
    float deltaShot = 1, damageMiniEnemyPercent = 0.8f;
    float minDistance = 6, maxDistance = 10; // between the two minions of a pair
    RECORD(numberShot, deltaShot, damageMiniEnemyPercent, minDistance, maxDistance)
};
// Sends out pairs of minions. They stay after the boss's death, and the wave ends only when they are dead.
class B10Skill3AttackComponent : public BossSkill<ChargedSkill, B10Pairs> {
public:
    Need<ME03B10Base> elder, younger;
    Area area{{0.8f, 0.7f}, {0.2f, 0.4f}}; // where the minion `elder` flies to
    // Where the minion `younger` flies to. The ship can hit it there.
    Area youngerArea{{0.94f, 0.8f}, {0.06f, 0.28f}};
    float delayAfterAttack = 0.5f;
    FIELDS(BossSkill, elder, younger, area, youngerArea, delayAfterAttack)

    void PreloadIngame() override;
    void Updating() override { LookAtShip(); }
    void BossDestroy(); // removes the pairs; called when a living boss is removed during this skill

private:
    Routine Steps() override;
    void SendPair();
    Vec2 PlaceBeside(Vec2 brother) const;
    Ref<ME03B10Base> Send(const Template<ME03B10Base>& me, Vec2 place);
};

// A vertical wall of lightning, which grows from one point and shrinks back to it.
class B10LightningLine : public Component {
public:
    Need<LightningLine> lightningLine;
    // Half of the wall's length, and the units a second by which this half grows.
    float length = 12, speedMove = 10;
    FIELDS(Component, lightningLine, length, speedMove)

    void Show(Vec2 viewPoint, const Ref<ObjectBase>& causer);
    void StartMoveIn() { wanted_ = 0; }
    void Hide() { lightningLine->SetActive(false); }
    void OnFrame() override;

private:
    Vec2 middle_;
    float reach_ = 0, wanted_ = 0; // half of the wall's present length, and of its wanted length
};

struct B10Storm {
    RangeFloatValue rangeSpreadAngle{-35, 35};
    int numberShot = 40;
    float deltaShot = 0.1f, damageBulletPercent = 0.8f;
    float bulletSpeed = 8, bulletAcceler = 0, bulletMinSpeed = 0;
    RECORD(rangeSpreadAngle, numberShot, deltaShot, damageBulletPercent, bulletSpeed, bulletAcceler,
           bulletMinSpeed)
};
// The boss doesn't turn during this attack.
class B10RageAttackComponent : public BossSkill<ShotSkill<FrontBullet>, B10Storm> {
public:
    Need<B10LightningLine> leftLine, rightLine;
    float delayAfterAttack = 1.5f; // seconds in which the lines shrink
    FIELDS(BossSkill, leftLine, rightLine, delayAfterAttack)

    void StopAttack() override;

private:
    Routine Steps() override;
    void Volley() override;
};

class B10Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    const StateGraph& States() const override;
    void Destroy() override;
};
