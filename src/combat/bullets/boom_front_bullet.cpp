/*
 * Throws a bomb that flies to a place, shows its reach there and explodes after a delay. Throw
 * stores the target, radius and delay and launches it. OnStep flies it until it is less than 1
 * unit away, then schedules Explode. A touch on the way can end it sooner.
 */
#include "combat/bullets/boom_front_bullet.h"
#include "combat/game_loader.h"

COMPONENT(BoomFrontBullet);

static constexpr Color kWarning{1, 0.25f, 0.2f, 1};

BoomFrontBullet& BoomFrontBullet::SetTarget(Vec2 target) {
    target_ = target;
    return *this;
}
BoomFrontBullet& BoomFrontBullet::SetBoomRadius(float radius) {
    radius_ = radius;
    return *this;
}
BoomFrontBullet& BoomFrontBullet::SetMoveComplete(Action<> onMoveComplete, float delayAttack) {
    onMoveComplete_ = std::move(onMoveComplete);
    delayAttack_ = delayAttack;
    return *this;
}

void BoomFrontBullet::Throw(Vec2 target, float newSpeed, float boomRadius, float warningTime,
                            float acceleration) {
    SetTarget(target)
        .SetBoomRadius(boomRadius)
        .SetMoveComplete({this, &BoomFrontBullet::WarningEffect}, warningTime);
    Shoot(newSpeed, target - transform.Position(), acceleration);
}

void BoomFrontBullet::WarningEffect() {
    warning_ = Tween::Tint(*sprite, kWarning, 0.1f).Loops(-1, Tween::BackAndForth);
}

void BoomFrontBullet::Initalize() {
    RotateFrontBullet::Initalize();
    // The blinking loops without end, so it must be killed before the colour is reset, or it would
    // go on tinting the reused bullet.
    warning_.Kill();
    sprite->color = {};
    onMoveComplete_ = {};
    attacking_ = false;
    reach->SetActive(false);
}

void BoomFrontBullet::OnStep() {
    if (attacking_)
        return;
    RotateFrontBullet::OnStep();
    if (Distance(transform.Position(), target_) >= 1)
        return;
    attacking_ = true;
    // Divided by the bullet's own scale, which the child inherits: radius 3 at scale 1.5 gives a
    // local scale of 2.
    reach->transform.SetLocalScale(radius_ / transform.Scale().x);
    reach->SetActive(true);
    std::exchange(onMoveComplete_, {})();
    After(delayAttack_, {this, &BoomFrontBullet::Explode});
}

void BoomFrontBullet::Explode() {
    Ref<Explosioner> blast = GameLoader::Instance()->SpawnExplosion(explosioner, transform.Position());
    if (blast)
        blast->SetHitInfor(hitInfor.damage.Value(), nullptr, hitInfor.Causer())
            .SetRadius(radius_)
            .Explosioning();
    Destroy();
}

void BoomFrontBullet::Hit(Collider& other) {
    if (!other.object.Get<IHitbox>())
        return Destroy(); // a satellite, for example, stops the bomb without an explosion
    // A touched target sets the bomb off at once, without the delay.
    HitOnly(other);
    Explode();
}
