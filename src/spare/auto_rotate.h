#pragma once
// Nothing in the game uses this file yet, because two other components do the same: a Body spins objects, and
// an AutoTween spins pictures.
#include "foundation/range_value.h"

// Spins its object at a random speed from a range.
class AutoRotate : public Component {
public:
    RangeFloatValue speedRange;     // degrees a second, clockwise
    bool igroneScaleTime = false;   // also spins while the game is paused
    bool canChangeOnEnable = false; // picks a new random speed each time it is switched on
    FIELDS(Component, speedRange, igroneScaleTime, canChangeOnEnable)

    void ChangeSpeedRandom() { rotateSpeed_ = -speedRange.GetRandomValue(); }

    void OnCreate() override { ChangeSpeedRandom(); }
    void OnEnable() override;
    void OnFrame() override;

private:
    float rotateSpeed_ = 0;
};
