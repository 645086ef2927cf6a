/*
 * Makes a bullet leap by replacing it. Hit notes the struck enemy, and RemoveMe then lets Bounce
 * look for a target and send either a copy of the bullet or lightning. The copy gets the struck
 * enemy as `cameFrom_` and one leap fewer, which ends the chain.
 */
#include "weapons/bullets/front_bounce_bullet.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_stat.h"
#include "weapons/bullets/ship07_lightning_line_bolt.h"

COMPONENT(FrontBounceBullet);

void FrontBounceBullet::Initalize() {
    FrontBullet::Initalize();
    bounceCount_ = bounceMax;
    struck_ = cameFrom_ = {};
}

void FrontBounceBullet::Shoot(float newSpeed, Vec2 newDirection, float acceleration, float newMinSpeed) {
    FrontBullet::Shoot(newSpeed, newDirection, acceleration, newMinSpeed);
    speedInit_ = newSpeed;
}

void FrontBounceBullet::FiredBy(const ShipStat& ship) { bounceCount_ = ship.bounce.Value(); }

void FrontBounceBullet::OnEnter(Collider& other) {
    // A copy starts beside the enemy that was just struck and would otherwise hit it again at
    // once.
    if (cameFrom_.Find() != &other)
        FrontBullet::OnEnter(other);
}

void FrontBounceBullet::Hit(Collider& other) {
    // Noted before the base class handles the hit, because RemoveMe needs it if the hit ends the
    // bullet. Other objects don't count, so they start no leap.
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
    Vec2 place = transform.Position();
    // The order matters: `struck_` is last and so is never chosen, while `cameFrom_` is chosen if
    // there is nothing else. Two enemies can thus pass a bullet back and forth.
    Ref<Collider> target = FindNewTarget(place, std::array{cameFrom_, struck_});
    Ref<GameLoader> loader = GameLoader::Instance();
    if (!target || !loader->ship)
        return;
    if (!lightningLineBolt) {
        Fly(target->transform.Position() - place);
    } else if (!loader->IsBlockSpawn()) {
        // The enemy becomes the causer of the lightning's hits, so that the ship gets no credit for a kill.
        hitInfor.SetCauser(target->object.Get<ObjectBase>());
        // The strike on the target is itself a leap, hence the minus one: with 2 left, the
        // lightning hits the target and leaps once more.
        Spawn(lightningLineBolt, &loader->object, place)
            ->Strike(target, hitInfor, bounceCount_ - 1, {struck_});
    }
}

void FrontBounceBullet::Fly(Vec2 direction) {
    Ref<GameLoader> loader = GameLoader::Instance();
    Ref<FrontBounceBullet> copy =
        loader->SpawnBullet(object.Original()->Get<FrontBounceBullet>(), transform.Position() + kUp * 0.5f);
    if (!copy)
        return;
    loader->ship->shipAttack->Arm(*copy);
    copy->ChangeSize(); // makes the bullet as large as the ship's cards say
    // Set after Arm, so that a count taken from the ship's stat can't replace it. A bullet with 2
    // leaps sends a copy with 1, and that one a copy with 0.
    copy->bounceCount_ = bounceCount_ - 1;
    copy->cameFrom_ = struck_;
    copy->Shoot(speedInit_, direction);
}

Ref<Collider> FindNewTarget(Vec2 from, std::span<const Ref<Collider>> struck) {
    constexpr float kReach = 5;
    if (GameLoader::Instance()->enemies.empty())
        return {}; // no enemies are left; the search would return a chest
    Ref<Collider> again;
    for (const Hit& hit : CastCircle(from, kReach, kUp, kReach, "Enemy")) {
        // Reads the last entry, so `struck` must not be empty.
        if (hit.collider == struck.back() || hit.collider->object.tag != GameTag::Enemy)
            continue;
        if (!std::ranges::count(struck, hit.collider))
            return hit.collider;
        // Keeps the first known enemy in case no new one is in reach. With A and B struck in that
        // order and nobody else near, the result is A.
        if (!again)
            again = hit.collider;
    }
    return again;
}
