#pragma once
// A companion beside the ship: follows it softly, fires upward while the ship does, and is rebuilt a while after
// it was destroyed. Its gear says how strong it is.
#include "combat/character_base.h"
#include "foundation/countdowner.h"

class SatelliteManager;
class SupportHealthBar;

class DroneStat : public CharacterStat {
public:
    FloatStat fireRate = 1.2f;  // volleys in half a second
    FloatStat bulletSpeed = 13; // units in half a second
    FIELDS(CharacterStat, fireRate, bulletSpeed)

    FloatStat damagePercent, hpPercent; // bonuses: 0.1 is 10 % more
    FloatStat rebornCooldown;           // seconds
    IntStat critChance;
    FloatStat critDamage = 0.5f; // damage bonus of a critical hit
    FloatStat bulletSize, blastRadiusPercent;

    // `sEvent` is the stat's id. A stat that is still 0 takes the modifier as its base too, so the gear tables
    // hold half of the intended value.
    void SetModifier(int sEvent, const StatModifier& modifier);
    int GetFinalDamageWeapon() const { return int(float(atk.Value()) * (1 + damagePercent.Value())); }
    int GetFinalHPWeapon() const { return int(float(maxHP.Value()) * (1 + hpPercent.Value())); }
};

class DroneBase : public CharacterBase {
public:
    Need<Transform> DroneTopTrans; // where the health bar floats
    Need<SupportHealthBar> droneHealthBar;
    float smoothSpeed = 0.125f;              // share of the gap to its anchor that it closes each frame
    Need<SatelliteManager> satelliteManager; // a ring like the ship's; no card switches it on
    float timeReborn = 30;                   // seconds, for CheckReborn only
    FIELDS(CharacterBase, DroneTopTrans, droneHealthBar, smoothSpeed, satelliteManager, timeReborn)

    Ref<DroneStat> droneStat;
    Event<> onReborn; // heard once, then cleared

    // Call once the stats are set. `place` is the anchor on the ship that the drone follows.
    void Launch(const Ref<Transform>& place);
    // Called every frame, it rebuilds a destroyed drone after `timeReborn` at the latest. Play doesn't call it
    // and goes by the gear's cooldown alone.
    void CheckReborn();

    void Check() const override;
    void Updating() override;
    void RemoveMe() override;

protected:
    const StateGraph& States() const override;

private:
    void Reborn();
    Ref<Transform> place_;
    CallRef reborn_; // waits while the drone is destroyed
    Countdowner rebornCountdowner_;
};

std::vector<Ref<DroneBase>> DronesInRun(); // also those that are being rebuilt
