#pragma once
#include "combat/bullets/front_bullet.h"

class Ship07LightningLineBolt;

// Leaps from the enemy that it has struck to the next one nearby.
class FrontBounceBullet : public FrontBullet {
public:
    int bounceMax = 2;                                   // leaps; the ship's bounce stat replaces it
    Template<Ship07LightningLineBolt> lightningLineBolt; // when set, all leaps are lightning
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
    float speedInit_ = 0; // the pattern's speed, without the ship's
    Ref<Collider> struck_;
    Ref<Collider> cameFrom_; // a copy starts inside the enemy that was struck last, and passes through it
};

// The next enemy of a chain: nearby and rather above, never the one struck last, and one struck before that only when
// there is no other.
Ref<Collider> FindNewTarget(Vec2 from, std::span<const Ref<Collider>> struck);
