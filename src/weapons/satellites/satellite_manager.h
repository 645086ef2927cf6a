#pragma once
// Satellites that circle the ship. Enemies' shots end on them; cards let them cut what they touch, dart at
// enemies and burn.
#include "combat/bullets/bullet_base.h"
#include "foundation/countdowner.h"

// A satellite that has left the ring: it closes in on its target, or flies straight on when that is gone.
class AutomaticSatelliteBullet : public BulletBase {
public:
    Picture normalBall, fireBall;
    FIELDS(BulletBase, normalBall, fireBall)

    void SetData(const Ref<Collider>& target, float speed, bool isFireBall);
    void OnStep() override;

private:
    Ref<Collider> target_;
    Life targetLife_;
    float speed_ = 0; // percent of the remaining distance each step; units a second without a target
};

class ShipSatellite : public Component {
public:
    Need<Object> oldSprite, newSprite; // the plain look and the fireball look
    Need<AutomaticSatelliteBullet> attackBullet;
    FIELDS(Component, oldSprite, newSprite, attackBullet)

    float damageCollider = 0; // times the ship's attack
    bool isHitEnemy = false, isFireball = false;

    void Attack(float speed); // darts at an enemy, if there is one ahead
    void Look(bool isHere);   // hides the satellite while it darts
    void OnEnter(Collider& other) override;

private:
    HitInfor hitInfo_;
};

// The ring: switched off until the first card for it.
class SatelliteManager : public Component {
public:
    std::vector<Ref<ShipSatellite>> satellites;
    float rotateSpeed = 0; // degrees a second, clockwise
    FIELDS(Component, satellites, rotateSpeed)

    float speedAutomatic = 0, delayperAttackAutomatic = 0; // a dart's speed, and seconds between darts

    void EnableProtectSatallite(float rotateSpeed, float distanceWithShip); // the distance is a factor
    void EnableSatelliteQuantity();                                         // shows every satellite
    void EnableSatelliteRange(float percent);
    void EnableAssault(float percentDamage);
    void EnableAutomaticSatellite(float speed, float delayPerAttack, float percentDamage);
    void EnableFireBallSatellite();

    void OnFrame() override;

private:
    void AttackAutomatic();
    Countdowner attackAutomaticSatelliteCD_;
};
