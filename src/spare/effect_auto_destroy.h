#pragma once
// Nothing in the game uses this file yet, because GameLoader removes the effects that it has spawned.
#include "spare/auto_destroy.h"

// Removes the particle effect on its object when the lifetime is over.
class EffectAutoDestroy : public Lifetime {
public:
    FIELDS(Lifetime)

private:
    void Expire() override;
};
