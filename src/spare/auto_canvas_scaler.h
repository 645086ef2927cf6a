#pragma once
// Nothing in the game uses this file yet, because the width of 1080 units always fits.
#include "foundation/prelude.h"

// Makes the canvas on its object fit the width of a tall screen, and the height of a wide one.
class AutoCanvasScaler : public Component {
public:
    float updateRate = 1; // seconds between two checks of the screen's size
    // The value for the canvas's `match`, depending on the screen's width divided by its height.
    Curve curve{{{1.33f, 0, 0, 1 / 0.67f}, {2, 1, 1 / 0.67f, 0}}};
    FIELDS(Component, updateRate, curve)

    void OnEnable() override { StartRoutine(Follow()); }

private:
    Routine Follow();
};
