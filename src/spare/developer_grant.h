#pragma once
// Nothing in the game uses this file yet, because developers have the CheatPopup.
#include "foundation/prelude.h"

// Gives a developer many coins, gems and energy, and five seconds later every piece of gear at every rank.
class DeveloperGrant : public Component {
public:
    FIELDS(Component)
    void OnDebugEnable();
};
