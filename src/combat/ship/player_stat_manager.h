#pragma once
// The player's stats between runs: the ship's own stats, plus the bonuses of gear, abilities and the ship's
// special. Each bonus arrives as a stat event. The stats aren't saved: each start of the game computes them.
#include "combat/ship/loadout.h"
#include "foundation/event_dispatcher.h"
#include "foundation/singleton.h"

class PlayerStatManager : public SingletonFreeAlive<PlayerStatManager> {
public:
    FIELDS(SingletonFreeAlive<PlayerStatManager>)

    IntStat damage, hp;
    // Bonuses that the ship's special adds to the ship's own attack and hit points.
    StatModifier damagePassive{0, StatModType::PercentAdd}, hpPassive{0, StatModType::PercentAdd};
    FloatStat damageReduction, critDamage = 0.5f, fireRate, bulletSpeed, bulletSize, burnDamage, burnTime,
                               blastDamage, blastRadius, colliderDamage, expGain, chipGain, blockDamage,
                               recoverHP, bulletFadeTimeLife;
    IntStat critRate, dodgeRate, burnStack, maxEnergy, damagePerLevelIngame, hpPerLevelIngame, pierceStack,
        timeHoming, turnHoming, bounce;

    void LoadShipData(); // loads the stats of the current ship
    // Replaces the ship's special bonuses with those in `special`. The hangar calls it for each ship that the
    // player looks at.
    void LoadPassive(const std::vector<ShipSpecialValue>& special);

    void OnAwake() override;

private:
    template <class T> void Adds(int statEvent, Stat<T>& stat);
    template <class T> void Sets(int statEvent, Stat<T>& stat);
    void Holds(int statEvent, StatModifier& passive);
    std::vector<ShipSpecialValue> special_; // the active bonuses of the ship's special
};
