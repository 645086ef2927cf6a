#pragma once
// No screen uses this yet: developers have the CheatPopup.
#include "foundation/prelude.h"

// Makes a developer rich at once, and five seconds later gives every piece of gear at every rank.
class DeveloperGrant : public Component {
public:
    FIELDS(Component)
    void OnDebugEnable();
};
