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

    // `sEvent` is the stat's id. If the stat is 0, the modifier is added twice: 5 makes it 10. The gear
    // tables allow for this: they contain 5 if the drone should get 10.
    void SetModifier(int sEvent, const StatModifier& modifier);
    int GetFinalDamageWeapon() const { return int(float(atk.Value()) * (1 + damagePercent.Value())); }
    int GetFinalHPWeapon() const { return int(float(maxHP.Value()) * (1 + hpPercent.Value())); }
};

class DroneBase : public CharacterBase {
public:
    Need<Transform> DroneTopTrans; // where the health bar floats
    Need<SupportHealthBar> droneHealthBar;
    float smoothSpeed = 0.125f; // each frame, the drone flies this share of the way to its anchor
    Need<SatelliteManager> satelliteManager; // always disabled: no card gives satellites to drones
    float timeReborn = 30;                   // seconds, for CheckReborn only
    FIELDS(CharacterBase, DroneTopTrans, droneHealthBar, smoothSpeed, satelliteManager, timeReborn)

    Ref<DroneStat> droneStat;
    Event<> onReborn; // raised once, when the drone has been rebuilt

    // Call this after setting the stats. `place` is the anchor on the ship that the drone follows.
    void Launch(const Ref<Transform>& place);
    // Rebuilds a destroyed drone after `timeReborn` seconds. The game doesn't call this function: it uses the
    // gear's cooldown.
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
