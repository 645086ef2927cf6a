#pragma once
#include "foundation/prelude.h"

// Shows the whole width of the field on every screen, and gives the field the screen's height.
class CameraFixSize : public Component {
public:
    FIELDS(Component)
    void OnCreate() override;
};

// Slides sideways after a target, as far as the field is wider than the view: not at all beside CameraFixSize.
class CameraFollowTarget : public Component {
public:
    Ref<Transform> target; // none: the main camera
    float smoothTime = 0.2f;
    float distanceMultiX = 1, distanceMultiY = 1; // factors on the target's place
    FIELDS(Component, target, smoothTime, distanceMultiX, distanceMultiY)

    void OnLateFrame() override;

protected:
    void Follow(Vec2 followed, float maxSpeed);

private:
    Vec2 velocity_;
};

class CameraFollowShip : public CameraFollowTarget {
public:
    float maxSpeed = 50;
    FIELDS(CameraFollowTarget, maxSpeed)

    void OnLateFrame() override;
};
