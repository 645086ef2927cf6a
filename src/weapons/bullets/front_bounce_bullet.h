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
    void Hit(Collider& other) override;
    void RemoveMe() override;

private:
    void Bounce();
    void Fly(Vec2 direction);

    int bounceCount_ = 0;
    Ref<Collider> struck_;
};

// Where something leaps to: an enemy nearby and rather above, not the one that it comes from.
Ref<Collider> FindNewTarget(Vec2 from, const Ref<Collider>& struck);
