#pragma once
#include "foundation/prelude.h"

// Shows the whole width of the field on every screen, and gives the field the screen's height.
class CameraFixSize : public Component {
public:
    FIELDS(Component)
    void OnCreate() override;
};

// Follows a target sideways, but only if the view is narrower than the field. With CameraFixSize, the view is
// never narrower.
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
