#pragma once
#include "foundation/prelude.h"

// Makes a developer rich at once, and five seconds later gives every piece of gear at every rank. No screen uses it.
class DeveloperGrant : public Component {
public:
    FIELDS(Component)
    void OnDebugEnable();
};
