#pragma once
#include "combat/bullets/front_bullet.h"

// Leaps from the enemy that it has struck to the next one nearby.
class FrontBounceBullet : public FrontBullet {
public:
    int bounceMax = 2; // leaps; a ship's stat takes its place
    LayerMask enemyMask;
    FIELDS(FrontBullet, bounceMax, enemyMask)

    void FiredBy(const ShipStat& ship) override;

    void Initalize() override;
    void Hit(Collider& other) override;
    void RemoveMe() override;

private:
    void Bounce();
    Ref<Transform> FindNewTarget() const;

    int bounceCount_ = 0;
    Ref<Collider> struck_;
};
