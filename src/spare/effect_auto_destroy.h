#pragma once
// No template uses this yet: GameLoader removes the effects that it has spawned.
#include "spare/auto_destroy.h"

// Removes the particle effect on its object when the lifetime is over.
class EffectAutoDestroy : public Lifetime {
public:
    FIELDS(Lifetime)

private:
    void Expire() override;
};
