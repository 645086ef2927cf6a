#pragma once
// No template uses this yet: objects have the field "spin" of their Body, and pictures an AutoTween.
#include "foundation/range_value.h"

// Spins its object at a speed that is drawn from a range.
class AutoRotate : public Component {
public:
    RangeFloatValue speedRange;     // degrees a second, clockwise
    bool igroneScaleTime = false;   // also spins while the game is paused
    bool canChangeOnEnable = false; // draws a new speed each time it is switched on
    FIELDS(Component, speedRange, igroneScaleTime, canChangeOnEnable)

    void ChangeSpeedRandom() { rotateSpeed_ = -speedRange.GetRandomValue(); }

    void OnCreate() override { ChangeSpeedRandom(); }
    void OnEnable() override;
    void OnFrame() override;

private:
    float rotateSpeed_ = 0;
};
