#pragma once
#include "weapons/patterns/pattern_data.h"

class PatternModData;
class ShipPattern;

struct ShipPatternCombie {
    Ref<PatternModData> modData;
    Template<ShipPattern> shipPattern;
    RECORD(modData, shipPattern)
};

// A shape of fire, as it hangs on the ship: bullets leave from its place, and the way it looks.
class ShipPattern : public Component {
public:
    Ref<ShipPatternData> patternData;
    std::vector<Ref<Particles>> muzzles;               // flash where the volley's first bullets leave
    std::vector<ShipPatternCombie> combieablePatterns; // cards that lead on to another one
    FIELDS(Component, patternData, muzzles, combieablePatterns)

    void Check() const override;
    void PlayShotEffect(const Volley& volley);
};
