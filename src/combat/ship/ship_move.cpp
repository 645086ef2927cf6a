#include "combat/ship/ship_move.h"
#include "app/preferences.h"
#include "combat/play_field.h"
#include "combat/run.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"

COMPONENT(ShipMove);

// The finger's place on the field. Ignores the camera's movement, because a shaking camera must not move the
// ship.
static Vec2 Finger() {
    Ref<Camera> camera = Camera::Main();
    return camera->ScreenToWorld(Pointer::Place()) - camera->transform.Position();
}

static Vec2 Inside(Vec2 target) {
    constexpr float x = ConfigIngameData::borderW * 0.5f;
    const float y = ConfigIngameData::borderH * 0.5f;
    return {std::clamp(target.x, -x, x), std::clamp(target.y, -y, y)};
}

// ---- flying in --------------------------------------------------------------------------------------------

void ShipMove::FlyIn(float below) {
    steers_ = Steers::FlyIn;
    transform.SetPosition({0, -(ConfigIngameData::borderH * 0.5f + below)});
    curTweener_.Kill();
    curTweener_ = Tween::Position(transform, appearPos, appearDurantion)
                      .By(appearCurve)
                      .OnComplete(this, &ShipMove::Arrive);
}

void ShipMove::Arrive() {
    if (steers_ == Steers::FlyIn) // false if a visitor's offer has begun during the flight
        steers_ = Steers::Nobody;
    auto& ship = Owner<ShipBase>();
    ship.shipHealth->onShowBar(!ship.IsDie());
}

void ShipMove::StartMoveAppear() { FlyIn(2); }
void ShipMove::EndMoveAppear() {
    Owner<ShipBase>().shipAttack->ChangeStateShot(true);
    Run::Current().OnShipInPlay();
}
void ShipMove::StartMoveReivive() { FlyIn(5); }

// ---- steering ---------------------------------------------------------------------------------------------

// Whether a finger is on the field. The finger may have been there before the ship could be steered.
static bool FingerWaits() { return Pointer::Held() && Pointer::Enabled(); }

bool ShipMove::CanMoveControl() const { return steers_ == Steers::Nobody && FingerWaits(); }

// Lets a finger on the field steer the ship until it lifts, even if it slides over a button.
void ShipMove::GetInput() {
    if (steers_ == Steers::Finger && (!Pointer::Held() || Pointer::Down()))
        steers_ = Steers::LastWay;
    bool isFree = steers_ == Steers::Nobody || steers_ == Steers::LastWay;
    if (!isFree || !FingerWaits())
        return;
    if (steers_ == Steers::Nobody) { // steering begins at the ship's current position
        curTweener_.Kill();
        targetPosition_ = transform.Position();
    }
    steers_ = Steers::Finger;
    oldMousePosition_ = Finger();
}

void ShipMove::MoveControl() {
    GetInput();
    if (steers_ == Steers::Finger) {
        Vec2 finger = Finger(), way = finger - std::exchange(oldMousePosition_, finger);
        if (!Pointer::Enabled() || !Clock::delta)
            return; // during a pause, the finger doesn't move the ship
        const bool focus = GamePrefData::MoveFocus();
        Pointer::hidesArrow = !focus; // in focus mode, the ship flies above the arrow, and isn't covered
        targetPosition_ = Inside(focus ? AboveFinger(finger) : targetPosition_ + way);
        Step(stepMoveRange);
    } else if (steers_ == Steers::LastWay && Pointer::Enabled() && Step(stepMoveAutoRange)) {
        steers_ = Steers::Nobody;
    }
}

Vec2 ShipMove::AboveFinger(Vec2 finger) const {
    float height = std::abs(finger.y) / (ConfigIngameData::borderH * 0.5f);
    return {finger.x, finger.y + targetMoveOffsetRange.GetRatioValue(height)};
}

bool ShipMove::Step(const RangeFloatValue& speeds) {
    Vec2 place = transform.Position(), way = targetPosition_ - place;
    float squared = Dot(way, way);
    float step = speeds.GetRatioValue(squared / distanceConfigSqr) * Clock::delta;
    transform.SetPosition(MoveTowards(place, targetPosition_, step));
    return squared < step * step;
}

// ---- during an offer --------------------------------------------------------------------------------------

void ShipMove::LockTouch(bool status) {
    if (status)
        steers_ = Steers::Offer;
    else if (steers_ == Steers::Offer)
        steers_ = Steers::Nobody;
}

Tween ShipMove::FlyTo(Vec2 place) {
    curTweener_.Kill();
    return curTweener_ = Tween::Position(transform, place, 1).Ease(Ease::Linear);
}
