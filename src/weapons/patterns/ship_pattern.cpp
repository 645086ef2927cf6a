#include "weapons/patterns/ship_pattern.h"

COMPONENT(ShipPattern);

void ShipPattern::Check() const {
    for (const ShipPatternCombie& way : combieablePatterns)
        if (!way.modData || !way.shipPattern)
            throw BadData("each of combieablePatterns needs a modData and a shipPattern");
}

void ShipPattern::PlayShotEffect(const Volley& volley) {
    for (size_t i = 0; i < std::min(muzzles.size(), volley.shots.size()); ++i) {
        muzzles[i]->transform.SetPosition(transform.Position() + volley.shots[i].offset);
        muzzles[i]->Play();
    }
}
