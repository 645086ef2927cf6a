#pragma once
// The player's stats between runs: the ship's own stats, plus the bonuses of gear, abilities and the ship's
// special, which arrive as stat events. These are sent again at each start of the game, so nothing is saved.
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

    void LoadShipData(); // uses the stats of the current ship
    // Adds the bonuses of a ship's special, and removes those that the last call has added. The hangar calls
    // it for each ship that the player looks at; LoadShipData returns to the current ship.
    void LoadPassive(const std::vector<ShipSpecialValue>& special);

    void OnAwake() override;

private:
    template <class T> void Adds(int statEvent, Stat<T>& stat);
    template <class T> void Sets(int statEvent, Stat<T>& stat);
    void Holds(int statEvent, StatModifier& passive);
    std::vector<ShipSpecialValue> special_; // the values in use, needed to remove them later
};
