#pragma once
// The first card of a run gives the ship another shape of fire. The template of the ship's current shape
// lists the shapes that can follow, each with its card.
#include "mods/mod_data.h"
#include "weapons/patterns/ship_pattern.h"

enum class ShotPatternType;

class PatternModData : public ModData {
public:
    ShotPatternType patternType = {};
    FIELDS(ModData, patternType)

    bool CanApplyTo(const ShipBase& ship) const override;
    void ApplyTo(ShipBase& ship) override;

    // The patterns that can follow the ship's current one, with their cards.
    static const std::vector<ShipPatternCombie>& Combieable(const ShipBase& ship);
};
