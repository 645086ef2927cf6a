#pragma once
// The ship's stats in a run. They start as the player's; cards, levels and the shot pattern change them.
#include "combat/character_base.h"

class ShipStat : public CharacterStat {
public:
    FloatStat atkSpeed;  // volleys a second; the shot pattern sets its base
    FloatStat dMPercent; // a bullet's damage as a factor on atk; the shot pattern sets its base
    FloatStat bulletSpeed, bulletSize;
    IntStat critChance;         // percent
    FloatStat critDamage;       // times the damage
    FloatStat damageReduce;     // share taken off each hit
    IntStat evasion;            // percent
    FloatStat blockProbibility, // percent chance that a small hit takes only 1 hit point
        blockDamage;            // a hit is small below this share of the maximum hit points
    FloatStat healingEffect;    // share added to each heal
    FloatStat burnDamagePercent, burnDurationPercent, blastRadiusPercent;
    IntStat burnStack;
    FloatStat chipGain, expGain;        // bonus shares
    IntStat attackPerLevel, hpPerLevel; // for each level gained in the run
    IntStat pierceStack, timeHoming, turnHoming, bounce;
    FloatStat bulletFadeTimeLife;
    FIELDS(CharacterStat, critChance, blockProbibility, healingEffect)

    // The source of modifiers that last only while the ship is in a zone.
    static inline const Symbol zone = "zone";
    // The attack without these modifiers, for turrets and walls, because they last longer.
    int AttackOutsideZones() const;

    int damageExtend = 0;    // added to every bullet; grows with each level
    bool isOverHeat = false; // the fewer hit points, the more damage

    // Adds to the chance that a critical hit kills at once; 0.05 is 5 %.
    void AddSuperCritical(float percent) { percentSuperCritical_ += percent; }
    bool CanSuperCritical() const;

    int GetFinalDamageWeapon() const; // of one bullet, before criticals
    int CaculateFinalDamage(int damage) const;

    void Initialize() override;

private:
    float percentSuperCritical_ = 0;
};
