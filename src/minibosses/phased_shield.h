#pragma once
#include "combat/shield.h"
#include "foundation/countdowner.h"
#include "minibosses/miniboss_base.h"

struct PhaseData {
    float hpPercentMilestone = 0; // share of its hit points, 0 to 1
    RECORD(hpPercentMilestone)
};

// Each time its hit points fall below the next milestone, nothing hurts it for a while.
class PhasedShield : public MinibossHabit {
public:
    std::vector<PhaseData> phases;
    float shieldTimeLife = 5; // it is safe for one second more
    Ref<Shield> shield;
    FIELDS(MinibossHabit, phases, shieldTimeLife, shield)

    void Initialize() override;
    void Updating() override;

private:
    size_t currentPhase_ = 0; // whose milestone comes next
    bool activeShield_ = false;
    Countdowner shieldCD_;
};
