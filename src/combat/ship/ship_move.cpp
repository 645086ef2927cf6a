#include "combat/ship/ship_move.h"
#include "app/preferences.h"
#include "combat/play_field.h"
#include "combat/run.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"

COMPONENT(ShipMove);

// The finger's place on the field, as if the camera stood still: a shake must not move the ship.
static Vec2 Finger() {
    Ref<Camera> camera = Camera::Main();
    return camera->ScreenToWorld(Pointer::Place()) - camera->transform.Position();
}

static Vec2 Inside(Vec2 target) {
    constexpr float x = ConfigIngameData::borderW * 0.5f;
    const float y = ConfigIngameData::borderH * 0.5f;
    return {std::clamp(target.x, -x, x), std::clamp(target.y, -y, y)};
}

Vec2 ShipMove::AboveFinger(Vec2 finger) const {
    float height = std::abs(finger.y) / (ConfigIngameData::borderH * 0.5f);
    return {finger.x, finger.y + targetMoveOffsetRange.GetRatioValue(height)};
}

void ShipMove::GetInput() {
    bool forced = forceTouchDown && Pointer::Held();
    if ((Pointer::Down() || forced) && Pointer::Enabled() && !Pointer::OverInterface()) {
        forceTouchDown = false;
        oldMousePosition_ = Finger();
        if (isTouching_)
            return;
        if (GamePrefData::MoveFocus())
            targetPosition_ = AboveFinger(oldMousePosition_);
        else if (!isMove_) // the ship may have been carried elsewhere since the last touch
            targetPosition_ = transform.Position();
        isTouching_ = isMove_ = true;
    } else if (!Pointer::Held()) {
        isTouching_ = false;
    }
}

void ShipMove::LockTouch(bool status) {
    lockTouch_ = status;
    if (!status)
        forceTouchDown = true;
}

bool ShipMove::CanMoveControl() {
    if (lockTouch_)
        return false;
    GetInput();
    return isTouching_;
}

bool ShipMove::HasMoveControlComplete() {
    GetInput();
    return !isTouching_ && !isMove_;
}

void ShipMove::MoveControl() {
    if (Pointer::Held() && isTouching_) {
        Vec2 finger = Finger(), way = finger - std::exchange(oldMousePosition_, finger);
        if (!Pointer::Enabled() || !Clock::delta)
            return; // what the finger does meanwhile doesn't count
        if (GamePrefData::MoveFocus())
            targetPosition_ = Inside(AboveFinger(finger));
        else if (!first_ || !HasFlownIn())
            targetPosition_ = transform.Position();
        else
            targetPosition_ = Inside(targetPosition_ + way);
        first_ = true;
        Step(stepMoveRange);
    } else if (isMove_ && first_ && Pointer::Enabled()) {
        Step(stepMoveAutoRange);
    }
}

void ShipMove::Step(const RangeFloatValue& speeds) {
    Vec2 place = transform.Position(), way = targetPosition_ - place;
    float squared = Dot(way, way);
    float step = speeds.GetRatioValue(squared / distanceConfigSqr) * Clock::delta;
    transform.SetPosition(MoveTowards(place, targetPosition_, step));
    isMove_ = squared >= step * step;
}

// ---- flying in --------------------------------------------------------------------------------------------

void ShipMove::FlyIn(float below) {
    transform.SetPosition({0, -(ConfigIngameData::borderH * 0.5f + below)});
    curTweener_.Kill();
    curTweener_ = Tween::Position(transform, appearPos, appearDurantion).By(appearCurve);
}

void ShipMove::StartMoveAppear() { FlyIn(2); }
void ShipMove::EndMoveAppear() {
    forceTouchDown = true; // the player's finger may be waiting already
    Owner<ShipBase>().shipAttack->ChangeStateShot(true);
    Owner<ShipBase>().shipHealth->onShowBar(true);
    Run::Current().OnShipInPlay();
}

void ShipMove::StartMoveReivive() {
    FlyIn(5);
    curTweener_.OnComplete(this, &ShipMove::Returned);
}

void ShipMove::Returned() {
    targetPosition_ = transform.Position(); // a finger that lifted during the fly-in left it off screen
    forceTouchDown = true;
    Owner<ShipBase>().shipHealth->onShowBar(true);
}

void ShipMove::TutorialMoveToTarget() {
    curTweener_ = Tween::Position(transform, appearPos, 1).By(appearCurve);
}
