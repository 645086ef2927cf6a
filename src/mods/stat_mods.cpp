// Cards that change the ship's stats or give it a new ability.
#include "combat/run.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_level.h"
#include "combat/ship/ship_stat.h"
#include "mods/mod_data.h"

CARD(AttackUpModData, StatModifier, attackStat) { ship.shipStat->atk.AddModifier(attackStat); }
CARD(AttackSpeedUpModData, StatModifier, attackSpeedStat) {
    ship.shipStat->atkSpeed.AddModifier(attackSpeedStat);
}
CARD(CriticalDamageModData, StatModifier, critDamage) { ship.shipStat->critDamage.AddModifier(critDamage); }
CARD(MoreHealingModData, StatModifier, addHealing) { ship.shipStat->healingEffect.AddModifier(addHealing); }
CARD(SniperModData, float, percentOneShot) { ship.shipStat->AddSuperCritical(percentOneShot); }
CARD(OverheatModData) { ship.shipStat->isOverHeat = true; }
CARD(ExtraLifeModData) { ++ship.shipLives; }

// Raises the chance of critical hits. The card is offered until every hit is critical.
class CriticalStrikeModData : public BuffModData {
public:
    StatModifier addCritChance;
    FIELDS(BuffModData, addCritChance)
    bool CanApplyTo(const ShipBase& ship) const override {
        return ship.shipStat->critChance.Value() < 100 && BuffModData::CanApplyTo(ship);
    }
    void Buff(ShipBase& ship) override { ship.shipStat->critChance.AddModifier(addCritChance); }
};
ASSET(CriticalStrikeModData);

// Raises the maximum of the ship's hit points, and heals the ship by the difference.
CARD(MaxHpUpModData, StatModifier, maxHp) {
    int before = ship.shipStat->maxHP.Value();
    ship.shipStat->maxHP.AddModifier(maxHp);
    ship.shipHealth->AddHp_ModHPMax(ship.shipStat->maxHP.Value() - before);
}

// Heals the ship every few seconds. With each further card it heals more.
class RegenerationModData : public BuffModData {
public:
    float percentHeal = 0.1f, timeCountdown = 3, timeDuration = 1;
    FIELDS(BuffModData, percentHeal, timeCountdown, timeDuration)
    void Buff(ShipBase& ship) override {
        ship.shipHealth->StartHealHPByPercentLoop(timeDuration, timeCountdown, percentHeal);
    }
};
ASSET(RegenerationModData);

// Gives the gun the next row of its pattern's table. The first run after the introduction offers this card at
// levels 3 and 8, but not between them.
class BulletUpModData : public BuffModData {
public:
    FIELDS(BuffModData)
    bool CanApplyTo(const ShipBase& ship) const override {
        int level = ship.shipLevel->currentLevel;
        bool comesLater = Run::Current().IsSecondLesson() && level >= 4 && level <= 7;
        return !comesLater && BuffModData::CanApplyTo(ship);
    }
    void Buff(ShipBase& ship) override { ship.shipAttack->BulletUp(); }
};
ASSET(BulletUpModData);
