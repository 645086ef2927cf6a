#pragma once
#include "combat/bullets/front_bullet.h"

class Ship07LightningLineBolt;

// Leaps from the enemy that it has struck to the next one nearby.
class FrontBounceBullet : public FrontBullet {
public:
    int bounceMax = 2;                                   // leaps; a ship's stat takes its place
    Template<Ship07LightningLineBolt> lightningLineBolt; // when set, all leaps are lightning
    FIELDS(FrontBullet, bounceMax, lightningLineBolt)

    void FiredBy(const ShipStat& ship) override;

    void Initalize() override;
    void OnEnter(Collider& other) override;
    void Hit(Collider& other) override;
    void RemoveMe() override;

private:
    void Bounce();
    void Fly(Vec2 direction);

    int bounceCount_ = 0;
    Ref<Collider> struck_;
    Ref<Collider> cameFrom_; // a copy starts inside the enemy that was struck last, and passes through it
};

// The next enemy of a chain: nearby and rather above, never the one just struck, and the one before that only
// when there is no other.
Ref<Collider> FindNewTarget(Vec2 from, const Ref<Collider>& struck, const Ref<Collider>& before = {});
