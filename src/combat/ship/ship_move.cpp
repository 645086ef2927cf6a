#include "combat/ship/ship_move.h"
#include "app/preferences.h"
#include "combat/play_field.h"
#include "combat/run.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"

COMPONENT(ShipMove);

// The finger's place on the field, without the camera's own movement, because a shake must not move the ship.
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
    if (steers_ == Steers::FlyIn) // an offer that began during the flight keeps control of the ship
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

// Whether a finger is on the field, even if it has been there since a fly-in, an offer or a choice of cards.
static bool FingerWaits() { return Pointer::Held() && Pointer::Enabled(); }

bool ShipMove::CanMoveControl() const { return steers_ == Steers::Nobody && FingerWaits(); }

// A touch that began on the field steers the ship until it ends, even if the finger slides over a button.
void ShipMove::GetInput() {
    if (steers_ == Steers::Finger && (!Pointer::Held() || Pointer::Down()))
        steers_ = Steers::LastWay;
    bool isFree = steers_ == Steers::Nobody || steers_ == Steers::LastWay;
    if (!isFree || !FingerWaits())
        return;
    if (steers_ == Steers::Nobody) { // ends a flight to an offer; steering starts at the ship's position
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
            return; // the ship ignores how the finger moves during a pause
        targetPosition_ = Inside(GamePrefData::MoveFocus() ? AboveFinger(finger) : targetPosition_ + way);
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
    return curTweener_ = Tween::Position(transform, place, 1);
}
