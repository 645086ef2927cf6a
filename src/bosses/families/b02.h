#pragma once
// B02, the gunship. Its long gun fires blades that hunt the ship, a spray of bullets, or a stream of bullets
// that gain speed. In its rage, turrets come out of its hull.
#include "bosses/boss_attack.h"
#include "combat/bullets/rotate_bullets.h"
#include "foundation/range_value.h"

struct B02Blades {
    int numberShot = 4;
    float deltaShot = 0.6f, damagePercent = 0.8f;
    float deltaAttack = 0.4f; // seconds between two hits of a blade
    float timeHoming = 2, bulletSpeed = 6;
    RECORD(numberShot, deltaShot, damagePercent, deltaAttack, timeHoming, bulletSpeed)
};
class B02Skill1AttackComponent : public BossVolleySkill<RotateHomingBullet, B02Blades> {
public:
    FIELDS(BossVolleySkill)
    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};

struct B02Spray {
    RangeFloatValue rangeSpreadAngle{-25, 25}; // degrees by which each shot misses the aim
    int numberShot = 14;
    float deltaShot = 0.12f, damagePercent = 0.8f, bulletSpeed = 8, bulletAcceler = 0, bulletMinSpeed = 5;
    RECORD(rangeSpreadAngle, numberShot, deltaShot, damagePercent, bulletSpeed, bulletAcceler, bulletMinSpeed)
};
class B02Skill2AttackComponent : public BossVolleySkill<FrontBullet, B02Spray> {
public:
    FIELDS(BossVolleySkill)
    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};

struct B02Stream {
    int numberShot = 8;
    float deltaShot = 0.18f, damagePercent = 1, bulletSpeed = 5, bulletAcceler = 6, bulletMinSpeed = 0;
    RECORD(numberShot, deltaShot, damagePercent, bulletSpeed, bulletAcceler, bulletMinSpeed)
};
class B02Skill3AttackComponent : public BossVolleySkill<FrontBullet, B02Stream> {
public:
    FIELDS(BossVolleySkill)
    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};

// A turret that is hidden in the hull until the rage. When it has come out, it keeps turning to the ship.
class B02MiniGunComponent : public Component {
public:
    Need<Transform> firePoint;
    float speedLook = 3; // degrees a second = speedLook * angle to the ship
    TweenAnimation showAnima, hideAnima;
    Ref<Particles> muzzle, showEffect, hideEffect; // each is optional
    FIELDS(Component, firePoint, speedLook, showAnima, hideAnima, muzzle, showEffect, hideEffect)

    void Show();
    void Hide();
    void LookTarget(Vec2 target);

private:
    bool canLook_ = false;
};

class B02RageAttackComponent : public ShotSkill<FrontBullet> {
public:
    float lifeDuration = 6; // seconds
    float fireRate = 1.3f;  // seconds from the start of one volley to the next
    int numberShot = 4;     // shots of each turret in a volley
    float deltaShot = 0.15f, damagePercent = 0.8f, bulletSpeed = 9;
    std::vector<Ref<B02MiniGunComponent>> miniguns;
    FIELDS(ShotSkill, lifeDuration, fireRate, numberShot, deltaShot, damagePercent, bulletSpeed, miniguns)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    Routine Salvo();
    void Volley() override;
    bool fires_ = false;
};

class B02Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    const StateGraph& States() const override;
};
