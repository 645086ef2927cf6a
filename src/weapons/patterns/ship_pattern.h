#pragma once
#include "weapons/patterns/pattern_data.h"

class PatternModData;
class ShipPattern;

struct ShipPatternCombie {
    Need<PatternModData> modData;
    Need<ShipPattern> shipPattern;
    RECORD(modData, shipPattern)
};

// A shot pattern on the ship. The bullets start at its position and fly in its up direction.
class ShipPattern : public Component {
public:
    Need<ShipPatternData> patternData;
    std::vector<Ref<Particles>> muzzles;               // muzzles[i] plays where bullet i of a volley starts
    std::vector<ShipPatternCombie> combieablePatterns; // cards that switch to another pattern
    FIELDS(Component, patternData, muzzles, combieablePatterns)

    void PlayShotEffect(const Volley& volley);
};
