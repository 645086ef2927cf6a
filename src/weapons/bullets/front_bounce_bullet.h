#pragma once
#include "combat/bullets/front_bullet.h"

class Ship07LightningLineBolt;

// A bullet that leaps from the enemy that it has hit to another enemy nearby.
class FrontBounceBullet : public FrontBullet {
public:
    int bounceMax = 2; // number of leaps; the ship's bounce stat replaces it
    // If set, the bullet itself doesn't leap: lightning leaps to the next enemies.
    Template<Ship07LightningLineBolt> lightningLineBolt;
    FIELDS(FrontBullet, bounceMax, lightningLineBolt)

    using FrontBullet::Shoot;
    void Shoot(float speed, Vec2 direction, float acceleration = 0, float minSpeed = kNoMinimum) override;
    void FiredBy(const ShipStat& ship) override;

    void Initalize() override;
    void OnEnter(Collider& other) override;
    void Hit(Collider& other) override;
    void RemoveMe() override;

private:
    void Bounce();
    void Fly(Vec2 direction);

    int bounceCount_ = 0;
    float speedInit_ = 0; // the speed from the pattern, without the ship's bonus
    Ref<Collider> struck_;
    Ref<Collider> cameFrom_; // the last enemy hit: the bullet starts inside it and must not hit it again
};

// Finds the next enemy of a chain, near `from` or above it. Never returns the enemy that was hit last, and
// returns an enemy that was hit earlier only if there is no other one.
Ref<Collider> FindNewTarget(Vec2 from, std::span<const Ref<Collider>> struck);
