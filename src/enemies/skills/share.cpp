/*
 * Applies a share to an attack, by truncation or through IntStat's rounding.
 */
#include "enemies/skills/share.h"
#include "combat/hit.h"

int Share::Of(int attack) const {
    if (!roundsUp)
        return int(float(attack) * percent);
    IntStat damage = attack; // IntStat rounds the damage up
    // The modifier is the change from 100 %: a percent of 1.5 adds 0.5.
    damage.AddModifier({percent - 1, StatModType::PercentMult});
    return damage.Value();
}
