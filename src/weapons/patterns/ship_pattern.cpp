/*
 * Plays muzzle effects at the bullets' starting points; surplus muzzles stay idle, and surplus
 * bullets get no effect.
 */
#include "weapons/patterns/ship_pattern.h"

COMPONENT(ShipPattern);

void ShipPattern::PlayShotEffect(const Volley& volley) {
    for (size_t i = 0; i < std::min(muzzles.size(), volley.shots.size()); ++i) {
        muzzles[i]->transform.SetPosition(transform.Position() + volley.shots[i].offset);
        muzzles[i]->Play();
    }
}
