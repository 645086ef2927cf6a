#pragma once
#include "combat/bullets/front_bullet.h"

// A bullet that passes through its targets and loses damage at each hit. With `isFading`, it hits everything
// on its way until it has faded out.
class PierceFrontBullet : public FrontBullet {
public:
    int maxPiercing = 4;                // number of hits; the ship's pierceStack + 1 replaces it
    float reducePiercingPercent = 0;    // share of the damage that the bullet loses at each hit
    std::vector<TargetType> blockTypes; // touching one of these ends the bullet
    Template<Particles> hitEffect;      // shown at each hit
    bool isFading = false;
    float timeFade = 1;       // seconds of fading
    float startFadeAt = 0.5f; // the delay before the fading, as a share of timeFade
    FIELDS(FrontBullet, maxPiercing, reducePiercingPercent, blockTypes, hitEffect, isFading, startFadeAt,
           timeFade)

    void SetTimeFading(float seconds); // 0 keeps the template's value
    void FiredBy(const ShipStat& ship) override;
    void PreloadIngame() override;
    void Initalize() override;
    void OnStep() override;
    void OnEnter(Collider& other) override;
    void Hit(Collider& other) override;

private:
    int hitsLeft_ = 0;
    float timeFade_ = 0, fadingTime_ = 0;
};
