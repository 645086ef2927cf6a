#pragma once
// Nothing in the game uses this file yet, because the ships in the menus have an AutoTween.
#include "foundation/prelude.h"

// Lets a ship picture of the menus drift forward and back while it sways sideways.
class ShipMoveUI : public Component {
public:
    bool canMove = true;
    float speed = 0, maxSpeed = 1; // the speed changes by 1 a second, between -maxSpeed and maxSpeed
    float amplitude = 1, cyclesPerSecond = 1; // of the sideways movement
    FIELDS(Component, canMove, speed, maxSpeed, amplitude, cyclesPerSecond)

    void OnStep() override;

private:
    std::optional<Vec2> direction_; // the picture's up vector at the first OnStep
    float curTime_ = 0;
    bool isAdd_ = false;
};
