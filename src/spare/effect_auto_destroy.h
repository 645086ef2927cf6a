#pragma once
// No template uses this yet: GameLoader takes back the effects that it has spawned.
#include "spare/auto_destroy.h"

// Hands the particle effect of its object back to the field when the lifetime is over.
class EffectAutoDestroy : public Lifetime {
public:
    FIELDS(Lifetime)

private:
    void Expire() override;
};
