#pragma once
#include "foundation/prelude.h"

// Shows the whole width of the field on every screen, and gives the field the screen's height.
class CameraFixSize : public Component {
public:
    FIELDS(Component)
    void OnCreate() override;
};

// Slides sideways after the ship as far as the field is wider than the view: not at all beside CameraFixSize.
class CameraFollowShip : public Component {
public:
    float smoothTime = 0.2f, maxSpeed = 50;
    FIELDS(Component, smoothTime, maxSpeed)

    void OnLateFrame() override;

private:
    Vec2 velocity_;
};
