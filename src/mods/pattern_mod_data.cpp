/*
 * Swaps the ship's shot pattern when the player takes a pattern card. The current pattern itself
 * lists the patterns that may follow it and their cards, so each change also changes what can be
 * offered next.
 */
#include "mods/pattern_mod_data.h"
#include "combat/ship/loadout.h"
#include "weapons/shot_attack.h"

ASSET(PatternModData);

const std::vector<ShipPatternCombie>& PatternModData::Combieable(const ShipBase& ship) {
    // The cast to a reference throws std::bad_cast if the current attack component is of another
    // class.
    auto& gun = dynamic_cast<ShotShipAttackComponent&>(*ship.shipAttack->currentAttackComponent);
    return gun.currentPattern->combieablePatterns;
}

bool PatternModData::CanApplyTo(const ShipBase& ship) const {
    // This range check depends on the order of the enum's values.
    return patternType >= ShotPatternType::Double && patternType <= ShotPatternType::Gatling &&
           ModData::CanApplyTo(ship);
}

void PatternModData::ApplyTo(ShipBase& ship) {
    ModData::ApplyTo(ship);
    const auto& ways = Combieable(ship);
    auto way = std::ranges::find(ways, Ref<PatternModData>(this), &ShipPatternCombie::modData);
    // The card counts as taken even if the current pattern doesn't list it, but the gun stays as
    // it is.
    if (way == ways.end())
        return;
    ship.shipAttack->PatternType = patternType;
    ship.shipAttack->ChangePattern(way->shipPattern);
}

// A card with a twisted gun. The game never offers it: only the test tools use it.
class TwistedPatternModData : public PatternModData {
public:
    std::vector<Template<ShipAttackComponent>> shipAttackTwistedComponents; // one for each ship
    Need<ShipPattern> shipPattern;
    FIELDS(PatternModData, shipAttackTwistedComponents, shipPattern)

    bool CanApplyTo(const ShipBase&) const override { return false; }
    void ApplyTo(ShipBase& ship) override {
        ModData::ApplyTo(ship);
        if (!shipPattern)
            return;
        // Ships count from 1, so ship 1 uses entry 0. A ship number of 0 would become a huge
        // index, which the size test rejects.
        if (auto index = size_t(Loadout::Current().EquippedShip() - 1);
            index < shipAttackTwistedComponents.size())
            ship.shipAttack->AddAttackComponent(shipAttackTwistedComponents[index]);
        ship.shipAttack->ChangePattern(shipPattern);
    }
};
ASSET(TwistedPatternModData);

// No card uses these classes yet.
CARD(GatlingGunModData) {}
CARD(PiercingGunModData) {}
CARD(ShotGunModData) {}
CARD(SplitterModData) {}
CARD(XFacterModData) {}
