#pragma once
#include "combat/effects/lightning.h"

// Chain lightning: strikes an enemy, then leaps on to others nearby.
class Ship07LightningLineBolt : public LightningLineBolt {
public:
    Template<Particles> hitEffect;
    FIELDS(LightningLineBolt, hitEffect)

    // The first line starts at the bolt's own position.
    void Strike(const Ref<Collider>& victim, const HitInfor& hit, int bounceCount) {
        StartRoutine(Survival(victim, hit, bounceCount));
    }

private:
    Routine Survival(Ref<Collider> victim, HitInfor hit, int bounceCount);
};
