/*
 * Adds burning and explosions to hits. A card's ApplyTo creates an effect object that starts with
 * the card's values and lives in the ship's shipSkill. When a hit lands, EffectTo or FireBallBlast
 * passes its damage to Burn or MayExplode. The upgrade cards look up that effect object and change
 * its stats, not the card's, so they do nothing unless the basic card was applied before them.
 */
#include "mods/hit_mods.h"
#include "combat/effects/character_skill.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_stat.h"
#include "foundation/random_helper.h"
#include "weapons/drones/drone_base.h"
#include "weapons/satellites/satellite_manager.h"

// ---- fire -------------------------------------------------------------------------------------------------

void BurnShotModData::ApplyTo(ShipBase& ship) {
    ModData::ApplyTo(ship);
    ship.shipSkill->AddEffectAttackMod(std::make_shared<BurnShotModInfor>(*this));
}
ASSET(BurnShotModData);

void BurnShotModInfor::Burn(CharacterBase& victim, const Ref<ObjectBase>& causer, int damage) const {
    if (!victim.characterSkill)
        return; // an enemy that was never initialised can't burn
    // Rounds to the nearest whole number: a share of 0.2 and a hit of 52 give 10.4, so a tick of
    // 10.
    int tick = int(std::lrint(damagePercent.Value() * float(damage)));
    // The duration and the stack limit come from this effect, where upgrades can raise them. The
    // time between ticks comes straight from the card.
    victim.characterSkill->AddCountdownEffect(
        {causer, duration.Value(), modData->deltaBurn, tick, maxBurnStack});
}

CARD(BurnLongerModData, StatModifier, burnDuration) {
    if (auto burn = ship.shipSkill->GetModInfor<BurnShotModInfor>())
        burn->duration.AddModifier(burnDuration);
}
// The limit starts at 1, so a card with the value 2 raises it to 3.
CARD(BurnStackModData, int, addBurnStack) {
    if (auto burn = ship.shipSkill->GetModInfor<BurnShotModInfor>())
        burn->maxBurnStack += addBurnStack;
}
// Acts on hits from now on, as Burn works out the tick when the hit lands.
CARD(BurnStrengthModData, StatModifier, burnDmg) {
    if (auto burn = ship.shipSkill->GetModInfor<BurnShotModInfor>())
        burn->damagePercent.AddModifier(burnDmg);
}

// ---- blasts -----------------------------------------------------------------------------------------------

void BlastModData::PreloadOpenApp() { RegisterPool(explosioner, numberPreload); }

void BlastModInfor::MayExplode(const Ref<ObjectBase>& causer, int damage, Vec2 position) const {
    if (!RandomHelper::RandomWithPercent(modData->chance))
        return;
    // The causer's own bonus enlarges the radius: 2 units with a bonus of 0.25 become 2.5. A
    // missing causer, or one that is neither ship nor drone, leaves the radius unchanged.
    float reach = radius.Value();
    if (Ref<ShipStat> ship = causer ? causer->Get<ShipStat>() : nullptr)
        reach *= 1 + ship->blastRadiusPercent.Value();
    else if (Ref<DroneStat> drone = causer ? causer->Get<DroneStat>() : nullptr)
        reach *= 1 + drone->blastRadiusPercent.Value();
    // Without an explosion object the blast is skipped. The nullptr stands where other hits carry
    // their card effects, so the blast passes none on and does not start a chain of further
    // blasts.
    if (Ref<Explosioner> blast = GameLoader::Instance()->SpawnExplosion(modData->explosioner, position))
        blast->SetHitInfor(int(std::lrint(damagePercent.Value() * float(damage))), nullptr, causer)
            .SetRadius(reach)
            .Explosioning();
}

// The explosion that a hit of the ship may cause.
class BlastShotModInfor : public BlastModInfor, public IEffectAttackModable {
public:
    using BlastModInfor::BlastModInfor;
    // Copies the current stats, including upgrades, instead of starting again from the card.
    std::shared_ptr<ModInfor> Clone() const override { return std::make_shared<BlastShotModInfor>(*this); }
    void EffectTo(CharacterBase&, const Ref<ObjectBase>& causer, const IntStat& damage,
                  Vec2 position) override {
        MayExplode(causer, damage.Value(), position);
    }
};

class BlastShotModData : public BlastModData {
public:
    FIELDS(BlastModData)
    void ApplyTo(ShipBase& ship) override {
        ModData::ApplyTo(ship);
        ship.shipSkill->AddEffectAttackMod(std::make_shared<BlastShotModInfor>(*this));
    }
};
ASSET(BlastShotModData);

// The explosion that a fireball satellite may cause when it touches an enemy.
class FireballSatelliteModInfor : public BlastModInfor, public IFireBallMod {
public:
    using BlastModInfor::BlastModInfor;
    std::shared_ptr<ModInfor> Clone() const override {
        return std::make_shared<FireballSatelliteModInfor>(*this);
    }
    void FireBallBlast(const Ref<ObjectBase>& causer, int damageBlast, Vec2 position) override {
        MayExplode(causer, damageBlast, position);
    }
};

class FireballSatelliteModData : public BlastModData {
public:
    FIELDS(BlastModData)
    void ApplyTo(ShipBase& ship) override {
        ModData::ApplyTo(ship);
        auto fireball = std::make_shared<FireballSatelliteModInfor>(*this);
        ship.shipSkill->Keep(fireball);
        // This effect is not an IEffectAttackModable, so the ship's ordinary hits can't set it
        // off. It is reached through fireballMod instead.
        ship.shipSkill->fireballMod = fireball;
        ship.shipHitbox->satelliteManager->EnableFireBallSatellite();
    }
};
ASSET(FireballSatelliteModData);

// Strengthens only the blasts of the ship's hits; the fireball's share stays as it is.
CARD(StrongerBlastModData, StatModifier, blastDmg) {
    if (auto blast = ship.shipSkill->GetModInfor<BlastShotModInfor>())
        blast->damagePercent.AddModifier(blastDmg);
}
// Enlarges both kinds of blast. Each is looked up separately, so either card alone is enough.
CARD(LargeBlastModData, StatModifier, radius) {
    if (auto blast = ship.shipSkill->GetModInfor<BlastShotModInfor>())
        blast->radius.AddModifier(radius);
    if (auto fireball = ship.shipSkill->GetModInfor<FireballSatelliteModInfor>())
        fireball->radius.AddModifier(radius);
}
