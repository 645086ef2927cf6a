#pragma once
// B01, the ram: a furnace with wings and a spear. It fires single shots, fans, or spinning darts. In its rage
// it rushes through the whole field and out of it.
#include "bosses/boss_attack.h"
#include "combat/bullets/rotate_bullets.h"

struct B01Stream {
    int numberShot = 6;
    float deltaShot = 0.35f, damagePercent = 1, bulletSpeed = 9, accelerBullet = 0, minSpeedBullet = 0;
    RECORD(numberShot, deltaShot, damagePercent, bulletSpeed, accelerBullet, minSpeedBullet)
};
// Fires single shots, each at the ship.
class B01Skill1AttackComponent : public BossVolleySkill<FrontBullet, B01Stream> {
public:
    FIELDS(BossVolleySkill)
    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};

struct B01Darts {
    int numberShot = 4;
    float deltaShot = 0.6f, damagePercent = 0.8f;
    float deltaAttack = 0.4f; // seconds between two hits of a dart
    float bulletSpeed = 5, bulletSize = 1.3f;
    float rotateSpeed = 360, rotateAcceler = 0;
    RECORD(numberShot, deltaShot, damagePercent, deltaAttack, bulletSpeed, bulletSize, rotateSpeed,
           rotateAcceler)
};
// Fires spinning darts, which hit again and again.
class B01Skill3AttackComponent : public BossVolleySkill<RotateFrontBullet, B01Darts> {
public:
    FIELDS(BossVolleySkill)
    void Updating() override { LookAtShip(); }

private:
    void Volley() override;
};

// The boss aims, leaps forward, and then rushes out of the field in the same direction.
class B01RageAttackComponent : public Skill {
public:
    float aimTime = 1;
    float distanceMove1 = 12, moveSpeed1 = 10; // the leap; the rush begins after 80 % of the leap's time
    float distanceMove2 = 90, moveSpeed2 = 32; // the rush, repeated until the boss is outside
    Curve moveCuver1, moveCuver2;
    TweenAnimation aimMove, rushMove; // move the body's parts
    Ref<Particles> burstEffect;
    FIELDS(Skill, aimTime, distanceMove1, moveSpeed1, distanceMove2, moveSpeed2, moveCuver1, moveCuver2,
           aimMove, rushMove, burstEffect)

    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    Tween rush_;
    bool activeAim_ = false;
};

class B01Attack : public BossAttack {
public:
    FIELDS(BossAttack)
    const StateGraph& States() const override;
};
