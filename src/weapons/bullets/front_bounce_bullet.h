#pragma once
#include "combat/bullets/front_bullet.h"

class Ship07LightningLineBolt;

// A bullet that leaps from the enemy that it has hit to another enemy nearby.
class FrontBounceBullet : public FrontBullet {
public:
    int bounceMax = 2; // number of leaps; the ship's bounce stat replaces it
    // If set, the bullet ends at the first enemy, and lightning leaps from there to the next ones.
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
    Ref<Collider> cameFrom_; // the enemy where the bullet starts; the bullet can't hit this enemy
};

// Finds the next enemy to leap to. Prefers enemies that aren't in `struck`, and never returns the last enemy
// of `struck`.
Ref<Collider> FindNewTarget(Vec2 from, std::span<const Ref<Collider>> struck);
