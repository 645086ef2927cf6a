#pragma once
#include "combat/effects/lightning.h"

// Chain lightning: it hits an enemy and then leaps to others nearby.
class Ship07LightningLineBolt : public LightningLineBolt {
public:
    Need<Particles> hitEffect;
    FIELDS(LightningLineBolt, hitEffect)

    // Hits `victim` and then leaps `bounceCount` times. `struck`: the enemies that were already hit.
    void Strike(const Ref<Collider>& victim, const HitInfor& hit, int bounceCount,
                std::vector<Ref<Collider>> struck = {}) {
        StartRoutine(Survival(victim, hit, bounceCount, std::move(struck)));
    }

private:
    Routine Survival(Ref<Collider> victim, HitInfor hit, int bounceCount, std::vector<Ref<Collider>> struck);
};
