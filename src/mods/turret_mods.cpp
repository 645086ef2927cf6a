// Cards for turrets. The first card builds a turret. Destroyed turrets are rebuilt at another place.
#include "combat/allied_hitbox.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_stat.h"
#include "mods/mod_data.h"
#include "mods/shields/energy_shield_manager.h"
#include "mods/shields/reflective_shield_manager.h"
#include "mods/shields/shield_wearers.h"
#include "weapons/turrets/turret_base.h"

class TurretModData : public ModData {
public:
    Need<TurretBase> turret;
    float percentDamage = 0, percentHP = 0; // shares of the ship's attack and hit points, at most 1
    int maxTurretCount = 1;
    // A turret fires two volleys in fireRate seconds. A destroyed turret is rebuilt after timeReborn seconds.
    float fireRate = 1, timeReborn = 8;
    Area appearPos;
    FIELDS(ModData, turret, percentDamage, percentHP, maxTurretCount, fireRate, timeReborn, appearPos)

    void PreloadOpenApp() override {
        turret->PreloadIngame();
        RegisterPool(turret, maxTurretCount);
    }
    void ApplyTo(ShipBase& ship) override;
};
ASSET(TurretModData);

// All turrets of a run, and the strength of the next turret.
class TurretModInfo : public ModInforOf<TurretModData> {
public:
    TurretModInfo(TurretModData& card, ShipBase& ship)
        : ModInforOf(card), timeReborn(card.timeReborn), ship_(ship), fireRate_(card.fireRate) {
        damage_ = int(std::min(card.percentDamage, 1.0f) * float(ship.shipStat->AttackOutsideZones()));
        hp_ = int(std::min(card.percentHP, 1.0f) * float(ship.shipStat->maxHP.Value()));
    }

    std::shared_ptr<ModInfor> Clone() const override { // returns a copy without turrets and upgrades
        auto clone = std::make_shared<TurretModInfo>(*modData, ship_);
        clone->currentStack = currentStack;
        return clone;
    }

    FloatStat timeReborn;
    void SpawnTurret();
    void AddTurret() {
        ++currentTurretCount_;
        SpawnTurret();
    }
    void ChangeDamage(float percent);
    void ChangeHP(float percent);
    void ChangeFireRate(float percent);
    void ChangePattern(); // gives the turrets the ship's current pattern
    void TakeShields();   // gives the turrets the ship's shields

private:
    template <class F> void Each(F change) const {
        for (const Ref<TurretBase>& turret : turrets_)
            if (turret && turret->object.Active())
                change(*turret);
    }
    Vec2 FreePlace() const;

    ShipBase& ship_;
    int damage_, hp_;
    float fireRate_;
    int currentTurretCount_ = 0; // number of turrets without the first one
    bool hasPattern_ = false, hasShield_ = false;
    // Contains destroyed turrets, too: no turret is built where another one was destroyed.
    std::vector<Ref<TurretBase>> turrets_;
};

void TurretModData::ApplyTo(ShipBase& ship) {
    ModData::ApplyTo(ship);
    auto turrets = std::make_shared<TurretModInfo>(*this, ship);
    ship.shipSkill->Keep(turrets);
    turrets->SpawnTurret();
}

void TurretModInfo::SpawnTurret() {
    Ref<GameLoader> loader = GameLoader::Instance();
    if (currentTurretCount_ >= modData->maxTurretCount || loader->IsBlockSpawn())
        return;
    Ref<TurretBase> turret = Spawn(modData->turret, &loader->object, FreePlace());
    turret->Initialize(damage_, hp_, fireRate_);
    turret->onDie.Add(&ship_, [this] { ship_.After(timeReborn.Value(), [this] { SpawnTurret(); }); });
    if (std::ranges::find(turrets_, turret) == turrets_.end())
        turrets_.push_back(turret);
    if (hasPattern_)
        ChangePattern();
    AlliedHitbox& hitbox = *turret->Get<AlliedHitbox>();
    // A turret from the pool may still have its shields from an earlier run.
    hitbox.protectShieldManager->object.SetActive(false);
    hitbox.energyShieldManager->object.SetActive(false);
    hitbox.reflectiveShieldManager->DisableShield();
    if (hasShield_)
        AddShieldWearer(ship_, hitbox);
}

// Returns a random place for a new turret, if possible far from all other turrets.
Vec2 TurretModInfo::FreePlace() const {
    constexpr float kApart = 3;
    Vec2 place;
    for (int draw = 0; draw < 51; ++draw) {
        place = BorderHelper::GetWorldPointInsideArea(modData->appearPos);
        if (std::ranges::none_of(turrets_, [&](const Ref<TurretBase>& other) {
                return other && Distance(other->transform.Position(), place) < kApart;
            }))
            break;
    }
    return place;
}

void TurretModInfo::ChangeDamage(float percent) {
    damage_ += int(percent * float(ship_.shipStat->AttackOutsideZones()));
    Each([this](TurretBase& turret) { turret.characterStat->atk.SetBaseValue(damage_, true); });
}

void TurretModInfo::ChangeHP(float percent) {
    int more = int(percent * float(ship_.shipStat->maxHP.Value()));
    hp_ += more;
    Each([&](TurretBase& turret) {
        turret.characterStat->maxHP.SetBaseValue(hp_, true);
        turret.characterHealth->AddHp(more);
    });
}

void TurretModInfo::ChangeFireRate(float percent) {
    fireRate_ *= 1 - percent;
    Each([this](TurretBase& turret) { turret.Get<TurretAttack>()->fireRate = fireRate_; });
}

void TurretModInfo::ChangePattern() {
    hasPattern_ = true;
    Each([this](TurretBase& turret) {
        turret.Get<TurretAttack>()->ChangePattern(ship_.shipAttack->PatternType);
    });
}

void TurretModInfo::TakeShields() {
    hasShield_ = true;
    std::vector<Ref<AlliedHitbox>> wearers;
    Each([&](TurretBase& turret) { wearers.push_back(turret.Get<AlliedHitbox>()); });
    HandShields(ship_, wearers);
}

// ---- upgrades ---------------------------------------------------------------------------------------------

template <class F> static void Change(const ShipBase& ship, F change) {
    if (auto turrets = ship.shipSkill->GetModInfor<TurretModInfo>())
        change(*turrets);
}

CARD(TurretQuantityModData) {
    Change(ship, [](TurretModInfo& turrets) { turrets.AddTurret(); });
}
CARD(TurretCountdownModData, StatModifier, timeReborn) {
    Change(ship, [this](TurretModInfo& turrets) { turrets.timeReborn.AddModifier(timeReborn); });
}
CARD(TurretDamageModData, float, damage) {
    Change(ship, [this](TurretModInfo& turrets) { turrets.ChangeDamage(damage); });
}
CARD(TurretHPModData, float, hp) {
    Change(ship, [this](TurretModInfo& turrets) { turrets.ChangeHP(hp); });
}
CARD(TurretFireRateModData, float, fireRate) {
    Change(ship, [this](TurretModInfo& turrets) { turrets.ChangeFireRate(fireRate); });
}
CARD(TurretPatternModData) {
    Change(ship, [](TurretModInfo& turrets) { turrets.ChangePattern(); });
}
CARD(TurretShieldModData) {
    Change(ship, [](TurretModInfo& turrets) { turrets.TakeShields(); });
}
