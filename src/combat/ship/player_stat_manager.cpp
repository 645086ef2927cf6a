/*
 * Collects the player's stats by listening to stat events. OnAwake ties each event to a stat in
 * one of three ways: Adds stacks modifiers, Sets overwrites the base value, and Holds stores a
 * passive bonus. LoadShipData then sends the events of the ship's special and sets the base attack
 * and hit points, and gear sends its own events when it is reloaded.
 */
#include "combat/ship/player_stat_manager.h"

COMPONENT(PlayerStatManager);

// Lets an event add a modifier to a stat or remove it, for example when the player changes gear.
template <class T> void PlayerStatManager::Adds(int statEvent, Stat<T>& stat) {
    // The listener keeps a reference to the stat, so the stat must be a member of this object. An
    // event that removes must carry the modifier that was added before.
    EventDispatcher::AddListener(statEvent, this, [&stat](const StatValueParam& change) {
        if (change.isAdd)
            stat.AddModifier(change.value);
        else
            stat.RemoveModifier(change.value);
    });
}

// Lets an event set the value of a stat. Only the ship's special bonus changes these stats.
template <class T> void PlayerStatManager::Sets(int statEvent, Stat<T>& stat) {
    // Values don't add up here: after 2 and then 3, the stat is 3. Removing sets 0, whatever value
    // the event carries.
    EventDispatcher::AddListener(statEvent, this, [&stat](const StatValueParam& change) {
        stat.SetBaseValue(change.isAdd ? T(change.value.Value) : T(0), true);
    });
}

// Changes only the Value of the modifier, which keeps its own type, PercentAdd. Like Sets, it
// holds one bonus at a time.
void PlayerStatManager::Holds(int statEvent, StatModifier& passive) {
    EventDispatcher::AddListener(statEvent, this, [&passive](const StatValueParam& change) {
        passive.Value = change.isAdd ? change.value.Value : 0;
    });
}

void PlayerStatManager::OnAwake() {
    using Event = EventKey::StatEvent;
    Adds(Event::Attack, damage);
    Adds(Event::Hp, hp);
    Adds(Event::DamageReduction, damageReduction);
    Adds(Event::CritRate, critRate);
    Adds(Event::CritDamage, critDamage);
    Adds(Event::AttackSpeed, fireRate);
    Adds(Event::BulletSpeed, bulletSpeed);
    Adds(Event::BulletSize, bulletSize);
    Adds(Event::DodgeRate, dodgeRate);
    Adds(Event::BurnDamage, burnDamage);
    Adds(Event::BurnTime, burnTime);
    Adds(Event::BurnStack, burnStack);
    Adds(Event::BlastDamage, blastDamage);
    Adds(Event::BlastRadius, blastRadius);
    Adds(Event::ColliderDamage, colliderDamage);
    Adds(Event::Exp, expGain);
    Adds(Event::Chip, chipGain);
    Adds(Event::BlockDamage, blockDamage);
    Adds(Event::RecoverHP, recoverHP);
    Adds(Event::MaxEnergy, maxEnergy);
    // A second listener on the same event. It announces the change both when a bonus is added and
    // when one is removed.
    EventDispatcher::AddListener(Event::MaxEnergy, this,
                                 [] { EventDispatcher::Dispatch(EventKey::OnMaxEnergyChange{}); });
    Sets(Event::DamagePerLevelIngame, damagePerLevelIngame);
    Sets(Event::HpPerlevelIngame, hpPerLevelIngame);
    Sets(Event::PierceStack, pierceStack);
    Sets(Event::timeHoming, timeHoming);
    Sets(Event::turnHoming, turnHoming);
    Sets(Event::Bounce, bounce);
    Sets(Event::BulletFadeTimeLife, bulletFadeTimeLife);
    Holds(Event::DamagePassive, damagePassive);
    Holds(Event::HpPassive, hpPassive);

    EventDispatcher::AddListener<EventKey::OnShipChange>(this, &PlayerStatManager::LoadShipData);
    EventDispatcher::AddListener<EventKey::OnEnhanceShip>(this, &PlayerStatManager::LoadShipData);
    // Must come after all the listeners above, because the bonuses of the special and the gear
    // arrive as events, and an event without a listener would be lost.
    LoadShipData();
    Loadout::Current().ReloadGear();
}

void PlayerStatManager::LoadShipData() {
    const Loadout& loadout = Loadout::Current();
    LoadPassive(loadout.Special()); // loaded first, because Attack and Hp include the special's bonuses
    damage.SetBaseValue(loadout.Attack());
    hp.SetBaseValue(loadout.Hp());
}

void PlayerStatManager::LoadPassive(const std::vector<ShipSpecialValue>& special) {
    // Stores the new list and walks through the old one, which is empty on the first call. The old
    // bonuses must go before the new ones come, because removal sets the stats of Sets and Holds
    // to 0. If bounce goes from 1 to 2, it passes through 0 and ends at 2; in the reverse order it
    // would end at 0.
    for (const ShipSpecialValue& old : std::exchange(special_, special))
        EventDispatcher::Dispatch(old.statEvent, {old.Value, false});
    for (const ShipSpecialValue& value : special)
        EventDispatcher::Dispatch(value.statEvent, {value.Value, true});
}
