#pragma once
// The ship's stats in a run. They start with the values of the player's stats; cards, levels and the shot
// pattern change them.
#include "combat/character_base.h"

class ShipStat : public CharacterStat {
public:
    FloatStat atkSpeed;  // volleys a second; the shot pattern sets the base value
    FloatStat dMPercent; // a bullet's damage, as a factor on atk; the shot pattern sets the base value
    FloatStat bulletSpeed, bulletSize;
    IntStat critChance;         // percent
    FloatStat critDamage;       // a critical hit's damage, as a factor on the normal damage
    FloatStat damageReduce;     // share by which each hit's damage is reduced
    IntStat evasion;            // percent
    FloatStat blockProbibility, // percent chance to block a small hit, which then takes only 1 hit point
        blockDamage;            // only hits below this share of the maximum hit points can be blocked
    FloatStat healingEffect;    // share that AddHpWithHealingEffect adds to a heal
    FloatStat burnDamagePercent, burnDurationPercent, blastRadiusPercent;
    IntStat burnStack;
    FloatStat chipGain, expGain;        // share added to all coins and experience
    IntStat attackPerLevel, hpPerLevel; // for each level gained in the run
    IntStat pierceStack, timeHoming, turnHoming, bounce;
    FloatStat bulletFadeTimeLife;
    FIELDS(CharacterStat, critChance, blockProbibility, healingEffect)

    // The source of modifiers that last only while the ship is in a zone.
    static inline const Symbol zone = "zone";
    // The attack without the zone's modifiers. Turrets and walls use it, because they still exist when the
    // ship has left the zone.
    int AttackOutsideZones() const;

    int damageExtend = 0;    // damage added to every bullet; grows with each level
    bool isOverHeat = false; // true: the fewer hit points the ship has, the more damage it deals

    // Adds to the chance that a critical hit kills at once; 0.05 is 5 %.
    void AddSuperCritical(float percent) { percentSuperCritical_ += percent; }
    bool CanSuperCritical() const;

    int GetFinalDamageWeapon() const; // damage of one bullet if the hit isn't critical
    int CaculateFinalDamage(int damage) const;

    void Initialize() override;

private:
    float percentSuperCritical_ = 0;
};
