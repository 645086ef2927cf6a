#pragma once
// A drone beside the ship. It follows the ship smoothly, fires upwards while the ship fires, and is rebuilt
// some time after it was destroyed. Its stats come from its gear.
#include "combat/character_base.h"
#include "foundation/countdowner.h"

class SatelliteManager;
class SupportHealthBar;

class DroneStat : public CharacterStat {
public:
    FloatStat fireRate = 1.2f;  // volleys in half a second
    FloatStat bulletSpeed = 13; // units that a bullet flies in half a second
    FIELDS(CharacterStat, fireRate, bulletSpeed)

    FloatStat damagePercent, hpPercent; // bonuses: 0.1 is 10 % more
    FloatStat rebornCooldown;           // seconds
    IntStat critChance;
    FloatStat critDamage = 0.5f; // damage bonus of a critical hit
    FloatStat bulletSize, blastRadiusPercent;

    // `sEvent` is the stat's id. If the stat is still 0, the modifier's value also becomes its base value,
    // and so counts twice. Therefore the gear tables contain half of the intended value.
    void SetModifier(int sEvent, const StatModifier& modifier);
    int GetFinalDamageWeapon() const { return int(float(atk.Value()) * (1 + damagePercent.Value())); }
    int GetFinalHPWeapon() const { return int(float(maxHP.Value()) * (1 + hpPercent.Value())); }
};

class DroneBase : public CharacterBase {
public:
    Need<Transform> DroneTopTrans; // where the health bar floats
    Need<SupportHealthBar> droneHealthBar;
    float smoothSpeed = 0.125f;              // share of the way to its anchor that the drone flies each frame
    Need<SatelliteManager> satelliteManager; // satellites like the ship's; no card enables them
    float timeReborn = 30;                   // seconds, for CheckReborn only
    FIELDS(CharacterBase, DroneTopTrans, droneHealthBar, smoothSpeed, satelliteManager, timeReborn)

    Ref<DroneStat> droneStat;
    Event<> onReborn; // called when the drone has been rebuilt, and then cleared

    // Call this after setting the stats. `place` is the anchor on the ship that the drone follows.
    void Launch(const Ref<Transform>& place);
    // Rebuilds a destroyed drone after `timeReborn` seconds, if it is called every frame. The game doesn't
    // call it, so only the gear's cooldown counts.
    void CheckReborn();

    void Check() const override;
    void Updating() override;
    void RemoveMe() override;

protected:
    const StateGraph& States() const override;

private:
    void Reborn();
    Ref<Transform> place_;
    CallRef reborn_; // the pending call that rebuilds the destroyed drone
    Countdowner rebornCountdowner_;
};

std::vector<Ref<DroneBase>> DronesInRun(); // includes drones that are being rebuilt
