#pragma once
// The first card of a run: another shape of fire. Which shape a card leads to depends on the ship's present one,
// whose template lists them.
#include "mods/mod_data.h"
#include "weapons/patterns/ship_pattern.h"

enum class ShotPatternType;

class PatternModData : public ModData {
public:
    ShotPatternType patternType = {};
    FIELDS(ModData, patternType)

    bool CanApplyTo(const ShipBase& ship) const override;
    void ApplyTo(ShipBase& ship) override;

    // What the ship's present pattern leads to.
    static const std::vector<ShipPatternCombie>& Combieable(const ShipBase& ship);
};
