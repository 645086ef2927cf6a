#pragma once
// A companion beside the ship: follows it softly, fires upward while the ship does, and is rebuilt a while after
// it was destroyed. Its gear says how strong it is.
#include "combat/character_base.h"

class SupportHealthBar;

class DroneStat : public CharacterStat {
public:
    FloatStat fireRate = 1.2f;  // volleys in half a second
    FloatStat bulletSpeed = 13; // units in half a second
    FIELDS(CharacterStat, fireRate, bulletSpeed)

    FloatStat damagePercent, hpPercent; // shares more
    FloatStat rebornCooldown;
    IntStat critChance;
    FloatStat critDamage = 0.5f; // share that a critical hit deals more
    FloatStat bulletSize, blastRadiusPercent;

    // By the number of the stat's event. What is 0 counts it twice: tables hold half of what they mean.
    void SetModifier(int sEvent, const StatModifier& modifier);
    int GetFinalDamageWeapon() const { return int(float(atk.Value()) * (1 + damagePercent.Value())); }
    int GetFinalHPWeapon() const { return int(float(maxHP.Value()) * (1 + hpPercent.Value())); }
};

class DroneBase : public CharacterBase {
public:
    Ref<Transform> DroneTopTrans; // above it, for its health bar
    Template<SupportHealthBar> droneHealthBar;
    float smoothSpeed = 0.125f; // share of the way to its place that it goes in a frame
    FIELDS(CharacterBase, DroneTopTrans, droneHealthBar, smoothSpeed)

    Ref<DroneStat> droneStat;
    Event<> onReborn; // the next time only

    // Once its stats are set. It keeps to that place, which moves with the ship.
    void Launch(const Ref<Transform>& place);

    void Check() const override;
    void Updating() override;
    void RemoveMe() override;

protected:
    const StateGraph& States() const override;

private:
    void Reborn();
    Ref<Transform> place_;
};

std::vector<Ref<DroneBase>> DronesInRun(); // also those that are being rebuilt
