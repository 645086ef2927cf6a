#include "minibosses/mb12.h"
#include "minibosses/miniboss_move.h"

COMPONENT(MB12Skill01AttackComponent);
COMPONENT(MB12Skill02AttackComponent);

// ---- the spray --------------------------------------------------------------------------------------------

Routine MB12Skill01AttackComponent::Steps() {
    co_await Charge();
    co_await Volleys(int(std::ceil(duration / deltaShot)), deltaShot);
}

void MB12Skill01AttackComponent::Volley() {
    Vec2 way = GamePlayHelper::RotateDirection(Aim(), rangeSpreadAngle.GetRandomValue());
    if (Ref<RotateFrontBullet> dart = Fire(RoundedUp(damagePercent))) {
        dart->SetInfo(0.1f);
        dart->Shoot(bulletSpeed, way, acceleration);
    }
}

// ---- the ring ---------------------------------------------------------------------------------------------

Routine MB12Skill02AttackComponent::Steps() {
    co_await FlyTo({0.5f, 0.5f});
    co_await Charge();

    Strike();
    for (int i = 0; i < dartCount; ++i)
        if (Ref<RotateFrontBullet> dart = Fire())
            darts_.push_back(dart);
    Spread(radiusRoundSize, bulletSpeed);
    co_await Seconds(attack1Time);
    whirls_ = true;
    co_await Seconds(attack2Time);
    Spread(0, timeRevoke);
    co_await Seconds(timeRevoke);
}

void MB12Skill02AttackComponent::Spread(float radius, float seconds) {
    spread_.Kill();
    spread_ = Tween::Value(*this, radius_, radius, seconds, {this, [this](float now) { radius_ = now; }})
                  .Ease(Ease::OutQuad);
}

void MB12Skill02AttackComponent::Updating() {
    LookAtShip();
    if (whirls_)
        angle_ -= 180 / timeRotation * Clock::delta;
    for (size_t i = 0; i < darts_.size(); ++i)
        darts_[i]->transform.SetPosition(
            transform.Position() + DirectionOf(angle_ + 360 * float(i) / float(darts_.size())) * radius_);
}

void MB12Skill02AttackComponent::StopAttack() {
    ShotSkill::StopAttack();
    spread_.Kill();
    radius_ = angle_ = 0;
    whirls_ = false;
    for (const Ref<RotateFrontBullet>& dart : std::exchange(darts_, {}))
        dart->RemoveMe();
}
