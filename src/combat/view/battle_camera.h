#pragma once
#include "foundation/prelude.h"

// Shows the whole width of the field on every screen. The height of the field depends on the shape of the
// screen.
class CameraFixSize : public Component {
public:
    FIELDS(Component)
    void OnCreate() override;
};

// Moves the camera sideways after a target, but never beyond the field's edge. A camera with CameraFixSize
// stays in the middle, because it already shows the whole field.
class CameraFollowTarget : public Component {
public:
    Ref<Transform> target; // the object to follow; if empty, the main camera
    float smoothTime = 0.2f;
    float distanceMultiX = 1, distanceMultiY = 1; // how far the camera moves when the target moves by 1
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
