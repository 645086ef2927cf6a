#pragma once
#include "tutorial/tutorial_register.h"

// The hand that taps towards a lesson's target, a ring on the target, and a caption above the hand.
// Unturned, the hand points to the right with its fingertip at this object's place.
class TutorialPointer : public Component {
public:
    enum class MoveType { PingPong, None }; // None: it rests on the target
    float _secondsForOneLength = 0.45f;
    float _distance = 0.4f; // of the stroke, in world units
    MoveType _pointMoveType = MoveType::PingPong;
    float _baseAngle = 225; // the hand's rotation when it stands at the top right
    Need<Rect> efx;
    Need<CanvasGroup> caption;
    Need<Text> descriptionText;
    FIELDS(Component, _secondsForOneLength, _distance, _pointMoveType, _baseAngle, efx, caption,
           descriptionText)

    void SetData(const PointerLook& look);
    void SetRootPos(PointerPos side, Transform& target); // and shows it
    void Active(bool active);

    void OnLateFrame() override { Follow(); }

private:
    void Follow();
    float Heading() const; // in degrees from the right: where the hand points

    PointerLook look_;
    PointerPos pointDir_ = PointerPos::None;
    Ref<Transform> target_;
};
