#pragma once
// A card that gives the ship another shot pattern, for example a fan. The first card of a run is
// of this kind.
#include "mods/mod_data.h"
#include "weapons/patterns/ship_pattern.h"

enum class ShotPatternType;

class PatternModData : public ModData {
public:
    ShotPatternType patternType = {};
    FIELDS(ModData, patternType)

    bool CanApplyTo(const ShipBase& ship) const override;
    void ApplyTo(ShipBase& ship) override;

    // The patterns that can replace the ship's current pattern, with their cards.
    static const std::vector<ShipPatternCombie>& Combieable(const ShipBase& ship);
};
