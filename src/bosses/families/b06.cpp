#include "bosses/families/b06.h"
#include "enemies/skills/scatter.h"

COMPONENT(B06Skill1AttackComponent);
COMPONENT(B06Skill2AttackComponent);
COMPONENT(B06Skill3AttackComponent);
COMPONENT(B06RageAttackComponent);

// ---- the stream -------------------------------------------------------------------------------------------

Routine B06Skill1AttackComponent::Steps() {
    co_await Charge();
    co_await Volleys(int(Row().duration / Row().deltaShot), Row().deltaShot);
}

void B06Skill1AttackComponent::Volley() {
    Vec2 way = GamePlayHelper::RotateDirection(Aim(), Row().rangeSpreadAngle.GetRandomValue());
    if (Ref<RotateFrontBullet> feather = Fire(Row().damagePercent))
        feather->Shoot(Row().bulletSpeed, way, Row().acceleration);
}

// ---- the wheel --------------------------------------------------------------------------------------------

Routine B06Skill2AttackComponent::Steps() {
    const B06Wheel& row = Row();
    co_await FlyTo({0.5f, 0.5f});
    co_await Charge();
    Strike();
    radius_ = angle_ = spin_ = 0;
    for (int i = 0; i < row.dartCount; ++i)
        if (Ref<RotateFrontBullet> feather = Hold(firePoint->Position(), row.damagePercent))
            feather->ResetSpeed(false);
    co_await Spread(row.radiusRoundSize, row.bulletSpeed);
    co_await Seconds(row.attack1Time);
    spin_ = 180 / row.timeRotation;
    co_await Spread(row.radiusSpun, row.attack2Time);
    co_await Spread(0, timeRevoke);
}

Routine B06Skill2AttackComponent::Spread(float radius, float seconds) {
    for (float speed = (radius - radius_) / seconds; seconds > 0; seconds -= Clock::delta) {
        radius_ += speed * Clock::delta;
        co_await NextFrame();
    }
}

void B06Skill2AttackComponent::Updating() {
    LookAtShip();
    angle_ -= spin_ * Clock::delta;
    Surround(radius_, angle_);
    for (const Ref<RotateFrontBullet>& feather : held)
        feather->transform.SetUp(feather->transform.Position() - firePoint->Position());
}

// ---- sown all over the field ------------------------------------------------------------------------------

Routine B06Skill3AttackComponent::Steps() {
    co_await Charge();
    for (Vec2 place : Scatter(rangeSpawnBullet, Row().dartCount, distancePerBullet)) {
        Strike();
        Lay(place);
        co_await Seconds(Row().deltaShot);
    }
    co_await Seconds(Row().attack1Time);
    for (const Ref<RotateFrontBullet>& feather : held) {
        Transform& body = feather->transform;
        Tween::KillAll(body);
        Tween::Rotation(body, AngleOf(firePoint->Position() - body.Position()), timeTurn);
        Tween::Position(body, firePoint->Position(), timeRevoke).Delay(timeTurn).Ease(Ease::InQuad);
    }
    co_await Seconds(timeTurn + timeRevoke);
}

void B06Skill3AttackComponent::Lay(Vec2 place) {
    Ref<RotateFrontBullet> feather = Hold(firePoint->Position(), Row().damagePercent);
    if (!feather)
        return;
    feather->ResetSpeed(false);
    Transform& body = feather->transform;
    body.SetUp(place - body.Position());
    Tween::Position(body, place, Row().bulletSpeed)
        .Ease(Ease::OutQuad)
        .OnComplete(feather.Find(), [this, &body] {
            Tween::Rotation(body, 180, 0.5f);
            Tween::Position(body, body.Position() + kUp * offsetMove, 5).Ease(Ease::InOutQuad);
        });
}

// ---- rage -------------------------------------------------------------------------------------------------

Routine B06RageAttackComponent::Steps() {
    co_await Charge();
    for (int turn = 0; turn < turns; ++turn) {
        Strike();
        Volley();
        co_await Seconds(timeWaitToFly);
        for (const Ref<RotateFrontBullet>& feather : held) {
            feather->Get<Collider>()->SetEnabled(true);
            feather->Shoot(Row().bulletSpeed, feather->transform.Up());
        }
        co_await Seconds(Row().attack1Time);
    }
}

void B06RageAttackComponent::Volley() {
    int number = Row().dartCount / 4;
    for (Vec2 way : {kUp, kRight, kDown, kLeft})
        for (int i = 0; i < number; ++i) {
            Vec2 along = Vec2{way.y, way.x} * ((float(i) + Random::Range(0.0f, 1.0f)) / float(number) - 0.5f);
            Place(Vec2{0.5f, 0.5f} + (along - way / 2) * inside, way);
        }
}

void B06RageAttackComponent::Place(Vec2 viewPoint, Vec2 way) {
    Ref<RotateFrontBullet> feather =
        Hold(BorderHelper::GetWorldPointInsideArea(viewPoint), Row().damagePercent);
    if (!feather)
        return;
    feather->ResetSpeed(false);
    feather->Get<Collider>()->SetEnabled(false);
    Transform& body = feather->transform;
    body.SetUp(way);
    Tween::Scale(body, body.LocalScale(), timeWaitToFly).Ease(Ease::OutBack);
    body.SetLocalScale(0);
}
