/*
 * Hands the expired effect to GameLoader, provided that both the Particles and the loader exist.
 */
#include "spare/effect_auto_destroy.h"
#include "combat/game_loader.h"

COMPONENT(EffectAutoDestroy);

void EffectAutoDestroy::Expire() {
    if (Ref<Particles> effect = Get<Particles>(); effect && GameLoader::Initialized())
        GameLoader::Instance()->DeSpawnEffectExplosion(*effect);
}
