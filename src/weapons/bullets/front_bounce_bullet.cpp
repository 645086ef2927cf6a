#include "weapons/bullets/front_bounce_bullet.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_stat.h"

COMPONENT(FrontBounceBullet);

void FrontBounceBullet::Initalize() {
    FrontBullet::Initalize();
    bounceCount_ = bounceMax;
    struck_ = {};
}

void FrontBounceBullet::FiredBy(const ShipStat& ship) { bounceCount_ = ship.bounce.Value(); }

void FrontBounceBullet::Hit(Collider& other) {
    if (other.object.tag == GameTag::Enemy)
        struck_ = &other;
    FrontBullet::Hit(other);
}

void FrontBounceBullet::RemoveMe() {
    if (bounceCount_ > 0 && struck_)
        Bounce();
    FrontBullet::RemoveMe();
}

void FrontBounceBullet::Bounce() {
    Ref<Transform> target = FindNewTarget();
    Ref<GameLoader> loader = GameLoader::Instance();
    if (!target || !loader->ship)
        return;
    Vec2 place = transform.Position();
    Ref<FrontBounceBullet> copy =
        loader->SpawnBullet(object.Original()->Get<FrontBounceBullet>(), place + kUp * 0.5f);
    if (!copy)
        return;
    loader->ship->shipAttack->ChangingBullet(*copy);
    copy->bounceCount_ = bounceCount_ - 1;
    copy->Shoot(speed, target->Position() - place);
    copy->speed = speed; // all that makes it faster is counted in already
}

Ref<Transform> FrontBounceBullet::FindNewTarget() const {
    constexpr float kReach = 5;
    for (const engine::Hit& hit : CastCircle(transform.Position(), kReach, kUp, kReach, enemyMask))
        if (hit.collider != struck_)
            return &hit.collider->transform;
    return {};
}
