#pragma once
#include "combat/shield.h"
#include "foundation/countdowner.h"
#include "minibosses/miniboss_base.h"

struct PhaseData {
    float hpPercentMilestone = 0; // 0.5: the shield appears when less than half of the hit points are left
    RECORD(hpPercentMilestone)
};

// Each time a miniboss's hit points fall below the next milestone, it is invulnerable for a while.
class PhasedShield : public MinibossHabit {
public:
    std::vector<PhaseData> phases;
    float shieldTimeLife = 5; // seconds that the shield is visible; the invulnerability lasts one second more
    Ref<Shield> shield;
    FIELDS(MinibossHabit, phases, shieldTimeLife, shield)

    void Initialize() override;
    void Updating() override;

private:
    void SetShield(bool active);
    size_t currentPhase_ = 0; // index of the next milestone
    bool activeShield_ = false;
    Countdowner shieldCD_;
};
