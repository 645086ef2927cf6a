#pragma once
#include "combat/shield.h"
#include "foundation/countdowner.h"
#include "minibosses/miniboss_base.h"

struct PhaseData {
    float hpPercentMilestone = 0; // share of the miniboss's hit points, 0 to 1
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
