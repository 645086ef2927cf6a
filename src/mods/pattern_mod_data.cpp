#include "mods/pattern_mod_data.h"
#include "weapons/shot_attack.h"

ASSET(PatternModData);

const std::vector<ShipPatternCombie>& PatternModData::Combieable(const ShipBase& ship) {
    auto& gun = static_cast<ShotShipAttackComponent&>(*ship.shipAttack->currentAttackComponent);
    return gun.currentPattern->combieablePatterns;
}

bool PatternModData::CanApplyTo(const ShipBase& ship) const {
    return patternType >= ShotPatternType::Double && patternType <= ShotPatternType::Gatling &&
           ModData::CanApplyTo(ship);
}

void PatternModData::ApplyTo(ShipBase& ship) {
    ModData::ApplyTo(ship);
    const auto& ways = Combieable(ship);
    auto way = std::ranges::find(ways, Ref<PatternModData>(this), &ShipPatternCombie::modData);
    if (way == ways.end())
        return;
    ship.shipAttack->PatternType = patternType;
    ship.shipAttack->ChangePattern(Template<ShipPattern>(way->shipPattern)); // takes `ways` with it
}
