// The effects of zones on the ship while it is inside.
#include "combat/game_loader.h"
#include "combat/run.h"
#include "combat/shield.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_move.h"
#include "combat/ship/ship_stat.h"
#include "runs/zones/obstacle_base.h"

static ShipBase& Ship() { return *GameLoader::Instance()->ship; }

template <auto changed> class ModesStat : public ModesAction {
public:
    StatModifier stat;
    FIELDS(ModesAction, stat)
    void Execute(ObstacleBase&) override {
        stat.Source = &ShipStat::zone;
        ((*Ship().shipStat).*changed).AddModifier(stat);
    }
    void RemoveExecute(ObstacleBase&) override { ((*Ship().shipStat).*changed).RemoveModifier(stat); }
};
using ModesBuffAttack = ModesStat<&ShipStat::atk>;
using ModesDebuffAttack = ModesBuffAttack;
using ModesBuffAttackSpeed = ModesStat<&ShipStat::atkSpeed>;
using ModesDebuffAttackSpeed = ModesBuffAttackSpeed;
using ModesBuffCritRate = ModesStat<&ShipStat::critChance>;
ASSET(ModesBuffAttack);
ASSET(ModesDebuffAttack);
ASSET(ModesBuffAttackSpeed);
ASSET(ModesDebuffAttackSpeed);
ASSET(ModesBuffCritRate);

class ModesBuffCritDamage : public ModesAction {
public:
    StatModifier critChanceModifier, critDmgModifier;
    FIELDS(ModesAction, critChanceModifier, critDmgModifier)
    void Execute(ObstacleBase&) override {
        Ship().shipStat->critChance.AddModifier(critChanceModifier);
        Ship().shipStat->critDamage.AddModifier(critDmgModifier);
    }
    void RemoveExecute(ObstacleBase&) override {
        Ship().shipStat->critChance.RemoveModifier(critChanceModifier);
        Ship().shipStat->critDamage.RemoveModifier(critDmgModifier);
    }
};
ASSET(ModesBuffCritDamage);

// Heals a share of the ship's hit points every `deltaTime` seconds.
class ModesBuffHeal : public ModesAction {
public:
    StatModifier stat;
    float deltaTime = 1;
    FIELDS(ModesAction, stat, deltaTime)
    void Execute(ObstacleBase& zone) override {
        zone.durationTime = deltaTime;
        Ship().shipHealth->AddHpByPercent(stat.Value);
    }
};
ASSET(ModesBuffHeal);

// Hurts the ship every `deltaTime` seconds. The heal takes hit points, because `stat` is negative. Spares the
// ship while its bubble is on, while an offer keeps it from leaving the zone, and after the last wave.
class ModesDebuffAttackLaser : public ModesBuffHeal {
public:
    FIELDS(ModesBuffHeal)
    void Execute(ObstacleBase& zone) override {
        const bool isSafe = Ship().shipHitbox->protectShieldManager->object.Active() ||
                            Ship().shipMove->IsLocked() || Run::Current().IsWin();
        if (!isSafe)
            ModesBuffHeal::Execute(zone);
    }
};
ASSET(ModesDebuffAttackLaser);

class ModesBuffImmortal : public ModesAction {
public:
    FIELDS(ModesAction)
    void Execute(ObstacleBase& zone) override {
        Ship().shipHitbox->TurnOnInvulnerable(-1, true, {"zone", &zone.object});
    }
    void RemoveExecute(ObstacleBase& zone) override {
        Ship().shipHitbox->TurnOffInvulnerable({"zone", &zone.object});
    }
};
ASSET(ModesBuffImmortal);
