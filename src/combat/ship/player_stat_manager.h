#pragma once
// The player's stats between runs: the ship's own, plus what gear, the ship's special and abilities add through
// stat events. Nothing is saved: the events are sent again at each launch.
#include "combat/ship/loadout.h"
#include "foundation/event_dispatcher.h"
#include "foundation/singleton.h"

class PlayerStatManager : public SingletonFreeAlive<PlayerStatManager> {
public:
    FIELDS(SingletonFreeAlive<PlayerStatManager>)

    IntStat damage, hp;
    StatModifier damagePassive{0, StatModType::PercentAdd}, // what the ship's special adds to the ship's own
        hpPassive{0, StatModType::PercentAdd};
    FloatStat damageReduction, critDamage = 0.5f, fireRate, bulletSpeed, bulletSize, burnDamage, burnTime,
                               blastDamage, blastRadius, colliderDamage, expGain, chipGain, blockDamage,
                               recoverHP, bulletFadeTimeLife;
    IntStat critRate, dodgeRate, burnStack, maxEnergy, damagePerLevelIngame, hpPerLevelIngame, pierceStack,
        timeHoming, turnHoming, bounce;

    void LoadShipData(); // the ship that flies now
    // Also used for a ship that the player only looks at; LoadShipData goes back to the equipped one.
    void LoadPassive(const std::vector<ShipSpecialValue>& special);

    void OnAwake() override;

private:
    template <class T> void Adds(int statEvent, Stat<T>& stat);
    template <class T> void Sets(int statEvent, Stat<T>& stat);
    void Holds(int statEvent, StatModifier& passive);
    std::vector<ShipSpecialValue> special_; // the values now applied, kept so that they can be taken back
};
