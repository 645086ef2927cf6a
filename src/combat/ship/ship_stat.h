#pragma once
// What the ship can do in this run. It begins with what the player owns; cards, levels and the shot pattern
// change it from there.
#include "combat/character_base.h"

class ShipStat : public CharacterStat {
public:
    FloatStat atkSpeed;  // volleys a second; the shot pattern sets its base
    FloatStat dMPercent; // of atk, a bullet; the shot pattern sets its base
    FloatStat bulletSpeed, bulletSize;
    IntStat critChance;         // percent
    FloatStat critDamage;       // times the damage
    FloatStat damageReduce;     // share of a hit that it doesn't feel
    IntStat evasion;            // percent
    FloatStat blockProbibility, // percent: then a hit below this share of all hit points takes only 1
        blockDamage;
    FloatStat healingEffect; // share that every healing gives more
    FloatStat burnDamagePercent, burnDurationPercent, blastRadiusPercent;
    IntStat burnStack;
    FloatStat chipGain, expGain;        // shares more
    IntStat attackPerLevel, hpPerLevel; // for each level gained in the run
    IntStat pierceStack, timeHoming, turnHoming, bounce;
    FloatStat bulletFadeTimeLife;
    FIELDS(CharacterStat, critChance, blockProbibility, healingEffect)

    int damageExtend = 0;    // on every bullet, from levels
    bool isOverHeat = false; // the fewer hit points, the more damage

    // A chance to kill at once, 0.05 for each card.
    void AddSuperCritical(float percent) { percentSuperCritical_ += percent; }
    bool CanSuperCritical() const;

    int GetFinalDamageWeapon() const; // of one bullet, before criticals
    int CaculateFinalDamage(int damage) const;

    void Initialize() override;

private:
    float percentSuperCritical_ = 0;
};
