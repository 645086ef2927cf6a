#pragma once
// No screen uses this yet: developers have the CheatPopup.
#include "foundation/prelude.h"

// Gives a developer plenty of everything at once, and five seconds later every piece of gear at every rank.
class DeveloperGrant : public Component {
public:
    FIELDS(Component)
    void OnDebugEnable();
};
