#pragma once
#include "tutorial/tutorial_register.h"

// Points at a lesson's target with a tapping hand, a ring around the target, and a caption above the hand.
// Without rotation, the hand points to the right, and its fingertip is at this object's position.
class TutorialPointer : public Component {
public:
    enum class MoveType { PingPong, None }; // None: the hand rests on the target
    float _secondsForOneLength = 0.45f;
    // At a corner of the target, the hand moves to and fro: this far in each direction, in world units.
    float _distance = 0.4f;
    MoveType _pointMoveType = MoveType::PingPong;
    float _baseAngle = 225; // the hand's rotation at the target's top right corner, in degrees
    Need<Rect> efx;
    Need<CanvasGroup> caption;
    Need<Text> descriptionText;
    FIELDS(Component, _secondsForOneLength, _distance, _pointMoveType, _baseAngle, efx, caption,
           descriptionText)

    void SetData(const PointerLook& look);
    void SetRootPos(PointerPos side, Transform& target); // shows the pointer at that side of the target
    void Active(bool active);

    void OnLateFrame() override { Follow(); }

private:
    void Follow();
    float Heading() const; // the direction in which the hand points, in degrees; 0 is to the right

    PointerLook look_;
    PointerPos pointDir_ = PointerPos::None;
    Ref<Transform> target_;
};
