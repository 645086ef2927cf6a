/*
 * Keeps a hand, its ring and its caption at a target, and places them anew in each late frame, so
 * they follow a target that moves. SetData must come before SetRootPos, which reads the ring's
 * size from the stored look. The motion runs on real time, so it goes on while a lesson pauses the
 * game.
 */
#include "tutorial/tutorial_pointer.h"

COMPONENT(TutorialPointer);

void TutorialPointer::SetData(const PointerLook& look) {
    look_ = look;
    transform.SetLocalScale(look.scale);
    descriptionText->Set(look.caption);
}

void TutorialPointer::SetRootPos(PointerPos side, Transform& target) {
    target_ = &target;
    pointDir_ = side;
    // Divides by the ring's own scale: for effectSize 3 and scale 0.5, the size is 6, which shows
    // as 3.
    const float ring = look_.effectSize / efx->transform.Scale().x;
    efx->SetSize({ring, ring});
    Active(true);
    Follow();
}

void TutorialPointer::Active(bool active) {
    object.SetActive(active);
    efx->object.SetActive(active);
    caption->object.SetActive(active && !look_.caption.empty());
    caption->alpha = 0;
    if (active)
        Tween::Fade(*caption, 1, 0.5f).Unscaled();
}

float TutorialPointer::Heading() const {
    switch (pointDir_) {
    case PointerPos::BottomLeft:
        return _baseAngle + 180;
    case PointerPos::Top:
        return 270;
    case PointerPos::Bottom:
        return 90;
    case PointerPos::Left:
        return 0;
    case PointerPos::Right:
        return 180;
    default:
        return _baseAngle;
    }
}

void TutorialPointer::Follow() {
    constexpr float kCaptionAbove = 150; // canvas units, for a hand of scale 1
    if (!target_)
        return;
    const Ref<Rect> box = target_->object.Get<Rect>();
    const Vec2 middle = box ? box->WorldBox().Middle() : target_->Position();

    const bool diagonal = pointDir_ == PointerPos::TopRight || pointDir_ == PointerPos::BottomLeft;
    const float front = look_.distance - (diagonal ? _distance : 0),
                back = look_.distance + (diagonal ? _distance : 1);
    // Rises from 0 to 1 and falls back: with 0.45 s for one length, it is 1 at 0.45 s, 0.5 at
    // 0.675 s and 0 again at 0.9 s.
    const double swing = 1 - std::abs(std::fmod(Clock::real / _secondsForOneLength, 2) - 1);
    const bool rests = _pointMoveType == MoveType::None || pointDir_ == PointerPos::None;
    const Vec2 outward = Rotated({-1, 0}, Heading());

    efx->transform.SetPosition(middle);
    transform.SetLocalRotation(Heading());
    transform.SetPosition(middle + outward * (rests ? 0 : back));
    // Placed while the hand is at its far point, so the caption stays still when the hand is moved
    // below.
    caption->transform.SetLocalPosition(transform.LocalPosition() + kUp * (kCaptionAbove * look_.scale));
    if (!rests)
        transform.SetPosition(middle + outward * Lerp(front, back, Curve().At(float(swing))));
}
