#pragma once
// Satellites that circle the ship and stop enemy bullets. Cards also let them hurt enemies that they touch,
// fly at enemies, and become fireballs.
#include "combat/bullets/bullet_base.h"
#include "foundation/countdowner.h"

// A satellite that has left the ring. It flies to an enemy, or straight up if that enemy is gone or away.
class AutomaticSatelliteBullet : public BulletBase {
public:
    Picture normalBall, fireBall;
    FIELDS(BulletBase, normalBall, fireBall)

    void SetData(const Ref<Collider>& target, float speed, bool isFireBall);
    void OnStep() override;

private:
    Ref<Collider> target_;
    Life targetLife_;
    // With an enemy: the percentage of the remaining way that the satellite flies in each physics step.
    // Without an enemy: its speed in units a second.
    float speed_ = 0;
};

class ShipSatellite : public Component {
public:
    Need<Object> oldSprite, newSprite; // the plain look and the fireball look
    Need<AutomaticSatelliteBullet> attackBullet;
    FIELDS(Component, oldSprite, newSprite, attackBullet)

    float damageCollider = 0; // damage of its touch, as a factor on the ship's attack
    bool isHitEnemy = false, isFireball = false;

    void Attack(float speed); // flies to an enemy above the satellite, if there is one
    void Look(bool isHere);   // shows the satellite in the ring, or hides it during its attack
    void OnEnter(Collider& other) override;

private:
    HitInfor hitInfo_;
};

// The ring of satellites. It is disabled until the player chooses the first satellite card.
class SatelliteManager : public Component {
public:
    std::vector<Ref<ShipSatellite>> satellites;
    float rotateSpeed = 0; // degrees a second, clockwise
    FIELDS(Component, satellites, rotateSpeed)

    // Speed of an attacking satellite; seconds between two attacks.
    float speedAutomatic = 0, delayperAttackAutomatic = 0;

    // `distanceWithShip` is a factor on the ring's radius.
    void EnableProtectSatallite(float rotateSpeed, float distanceWithShip);
    void EnableSatelliteQuantity(); // shows every satellite
    void EnableSatelliteRange(float percent);
    void EnableAssault(float percentDamage);
    void EnableAutomaticSatellite(float speed, float delayPerAttack, float percentDamage);
    void EnableFireBallSatellite();

    void OnFrame() override;

private:
    void AttackAutomatic();
    Countdowner attackAutomaticSatelliteCD_;
};
