#pragma once
#include "weapons/patterns/pattern_data.h"

class PatternModData;
class ShipPattern;

struct ShipPatternCombie {
    Need<PatternModData> modData;
    Need<ShipPattern> shipPattern;
    RECORD(modData, shipPattern)
};

// A shot pattern as mounted on the ship. Bullets leave from its position, along its up direction.
class ShipPattern : public Component {
public:
    Need<ShipPatternData> patternData;
    std::vector<Ref<Particles>> muzzles;               // flash where the volley's first bullets leave
    std::vector<ShipPatternCombie> combieablePatterns; // cards that switch to another pattern
    FIELDS(Component, patternData, muzzles, combieablePatterns)

    void PlayShotEffect(const Volley& volley);
};
