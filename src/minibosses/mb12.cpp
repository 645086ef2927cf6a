/*
 * Attacks with spinning darts, as a spray or as a ring. The spray fires volleys beside a timed
 * wait. The ring keeps its darts in darts_ and places them itself: Steps sets the spin speed and
 * starts the radius tweens, and Updating turns both into positions. StopAttack removes the darts
 * and saves the angle for the next spin.
 */
#include "minibosses/mb12.h"

COMPONENT(MB12Skill01AttackComponent);
COMPONENT(MB12Skill02AttackComponent);

// ---- the spray --------------------------------------------------------------------------------------------

Routine MB12Skill01AttackComponent::Steps() {
    co_await Charge();
    // The stream runs beside the wait, so duration sets its length and not a number of volleys.
    StartRoutine(Volleys(std::numeric_limits<int>::max(), deltaShot));
    co_await Seconds(duration);
}

void MB12Skill01AttackComponent::Volley() {
    Vec2 way = GamePlayHelper::RotateDirection(Aim(), rangeSpreadAngle.GetRandomValue());
    if (Ref<RotateFrontBullet> dart = Fire(RoundedUp(damagePercent))) {
        dart->SetInfo(0.1f);
        dart->Shoot(bulletSpeed, way, acceleration);
    }
}

// ---- the ring ---------------------------------------------------------------------------------------------

void MB12Skill02AttackComponent::Check() const {
    // Steps divides by timeRotation, and a negative value would reverse the spin.
    if (timeRotation <= 0)
        throw BadData("timeRotation must be above 0");
}

Routine MB12Skill02AttackComponent::Steps() {
    co_await FlyTo({0.5f, 0.5f});
    hasArrived_ = true;
    co_await Charge();
    if (attack1Time > 0)
        Throw();
    co_await Seconds(attack1Time);
    // The shortest turn that brings the total angle to -180 degrees, spread over timeRotation. A
    // holderAngle_ of 0 gives -180 degrees a second; 90 gives -270, which becomes 90, the other
    // way round; 180 gives no spin.
    spinSpeed_ = std::remainder(-180 - holderAngle_, 360.0f) / timeRotation;
    co_await Seconds(attack2Time);
    Spread(0, timeRevoke);
    co_await Seconds(timeRevoke);
}

void MB12Skill02AttackComponent::Throw() {
    Strike();
    for (int i = 0; i < dartCount; ++i)
        if (auto dart =
                GameLoader::Instance()->SpawnBullet<RotateFrontBullet>(dartTemplate, transform.Position())) {
            Load(*dart, WholeTimes(damagePercent));
            darts_.push_back(dart);
        }
    Spread(radiusRoundSize, bulletSpeed);
}

void MB12Skill02AttackComponent::Spread(float radius, float seconds) {
    // The old tween must go first, or two tweens would write radius_. The new one starts from the
    // current radius, so the ring doesn't jump.
    spread_.Kill();
    spread_ = Tween::Value(*this, radius_, radius, seconds, {this, [this](float now) { radius_ = now; }})
                  .Ease(Ease::OutQuad);
}

// Places the darts on the ring. The first one starts on the x axis, and the others follow counter-clockwise.
void MB12Skill02AttackComponent::Updating() {
    if (hasArrived_)
        LookAtShip();
    angle_ += spinSpeed_ * Clock::delta;
    // Counts the darts that really spawned, so a failed spawn leaves no gap.
    float step = WholeDegrees(int(darts_.size()));
    for (size_t i = 0; i < darts_.size(); ++i)
        darts_[i]->transform.SetPosition(transform.Position() +
                                         DirectionOf(angle_ - 90 + step * float(i)) * radius_);
}

void MB12Skill02AttackComponent::StopAttack() {
    ShotSkillBase::StopAttack();
    spread_.Kill();
    // Must come before angle_ is cleared, because the next spin is worked out from this sum.
    holderAngle_ += angle_;
    radius_ = angle_ = spinSpeed_ = 0;
    hasArrived_ = false;
    // The exchange empties darts_ before the first dart is removed.
    for (const Ref<RotateFrontBullet>& dart : std::exchange(darts_, {}))
        dart->RemoveMe();
}
