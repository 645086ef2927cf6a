/*
 * Copies the player's stats into the ship's stats at the start of a run, and computes bullet
 * damage from them. A trial run takes attack and hit points from the loadout instead.
 * GetFinalDamageWeapon builds on CaculateFinalDamage, so the overheat bonus also covers
 * damageExtend.
 */
#include "combat/ship/ship_stat.h"
#include "combat/run.h"
#include "combat/ship/player_stat_manager.h"
#include "foundation/random_helper.h"

COMPONENT(ShipStat);

void ShipStat::Initialize() {
    const PlayerStatManager& player = *PlayerStatManager::Instance();
    bool trial = Run::Current().IsTrial();
    atk.SetBaseValue(trial ? Loadout::Current().TrialAttack() : player.damage.Value());
    maxHP.SetBaseValue(trial ? Loadout::Current().TrialHp() : player.hp.Value());
    colliderDamage.SetBaseValue(1);
    // A modifier and not a base value, because the shot pattern sets the base of atkSpeed.
    atkSpeed.AddModifier({player.fireRate.Value(), StatModType::PercentAdd});
    critChance.AddModifier({float(player.critRate.Value()), StatModType::Flat});
    critDamage.SetBaseValue(1, true);
    // Added to the base of 1: a player value of 0.5 gives critical hits 1.5 times the damage.
    critDamage.AddModifier({player.critDamage.Value(), StatModType::Flat});
    healingEffect.AddModifier({player.recoverHP.Value(), StatModType::Flat});

    auto begin = [](auto& stat, const auto& from) { stat.SetBaseValue(from.Value(), true); };
    begin(damageReduce, player.damageReduction);
    begin(bulletSpeed, player.bulletSpeed);
    begin(bulletSize, player.bulletSize);
    begin(evasion, player.dodgeRate);
    begin(burnDamagePercent, player.burnDamage);
    begin(burnDurationPercent, player.burnTime);
    begin(burnStack, player.burnStack);
    begin(blastRadiusPercent, player.blastRadius);
    begin(blockDamage, player.blockDamage);
    begin(chipGain, player.chipGain);
    begin(expGain, player.expGain);
    begin(attackPerLevel, player.damagePerLevelIngame);
    begin(hpPerLevel, player.hpPerLevelIngame);
    begin(pierceStack, player.pierceStack);
    begin(timeHoming, player.timeHoming);
    begin(turnHoming, player.turnHoming);
    begin(bounce, player.bounce);
    begin(bulletFadeTimeLife, player.bulletFadeTimeLife);
    damageExtend = 0;
}

int ShipStat::AttackOutsideZones() const {
    // Works on a copy, so the ship itself keeps its zone modifiers.
    IntStat own = atk;
    own.RemoveAllModifiersFromSource(&zone);
    return own.Value();
}

int ShipStat::GetFinalDamageWeapon() const {
    // With atk 100, dMPercent 0.25 and damageExtend 3.5 rounded down to 3, this is 28; any
    // fraction is rounded up afterwards.
    float damage = dMPercent.Value() * float(atk.Value()) + float(damageExtend);
    return CaculateFinalDamage(int(std::ceil(damage)));
}

int ShipStat::CaculateFinalDamage(int damage) const {
    if (!isOverHeat)
        return damage;
    // The bonus is the lost share of hit points: with a quarter left, 100 becomes 175. At full
    // health nothing is added.
    return damage + int((1 - Owner<CharacterBase>().characterHealth->GetPercentHPRemain()) * float(damage));
}

bool ShipStat::CanSuperCritical() const {
    // The chance is stored as a fraction, but the roll takes percent: 0.05 becomes 5.
    return percentSuperCritical_ > 0 && RandomHelper::RandomWithPercent(percentSuperCritical_ * 100);
}
