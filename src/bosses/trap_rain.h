#pragma once
// A skill that spawns one trap after another. Its rows must have the fields `totalTimeAttack` and
// `timePerShot`.
#include "bosses/boss_attack.h"

template <class R> class TrapRainSkill : public BossSkill<ChargedSkill, R> {
    using Base = BossSkill<ChargedSkill, R>;

public:
    int numberPreload = 4; // copies of each kind of trap, made before the run
    FIELDS(Base, numberPreload)

    void Updating() override { this->LookAtShip(); }

protected:
    virtual void Shot() = 0;

    // The first trap comes one interval after the start. No trap comes at the very end of totalTimeAttack.
    Routine Rain() {
        const R& row = this->Row();
        const float interval = row.timePerShot + Clock::kStep;
        float left = row.totalTimeAttack;
        for (; left >= interval; left -= interval) {
            co_await Seconds(interval);
            this->Strike();
            Shot();
        }
        co_await Seconds(left);
    }
};
