/*
 * Hits without switching off its collider, so the bullet flies on through its targets. Without
 * fading, hitsLeft_ decides when it ends; with fading, OnStep ends it once its alpha reaches 0.
 */
#include "combat/bullets/pierce_front_bullet.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_stat.h"

COMPONENT(PierceFrontBullet);

void PierceFrontBullet::PreloadIngame() {
    FrontBullet::PreloadIngame();
    RegisterPool(hitEffect, numberPreloadExplosion);
}

void PierceFrontBullet::Initalize() {
    FrontBullet::Initalize();
    hitsLeft_ = maxPiercing;
    timeFade_ = timeFade;
    fadingTime_ = 0;
    SetAlpha(1);
}

void PierceFrontBullet::FiredBy(const ShipStat& ship) {
    // A pierceStack of 2 gives 3 hits: two targets passed and a last one that ends the bullet.
    hitsLeft_ = ship.pierceStack.Value() + 1;
    SetTimeFading(ship.bulletFadeTimeLife.Value());
}

void PierceFrontBullet::SetTimeFading(float seconds) {
    if (seconds > 0)
        timeFade_ = seconds;
}

void PierceFrontBullet::OnStep() {
    if (isFading) {
        fadingTime_ += Clock::kStep * Clock::scale / timeFade_;
        // With startFadeAt 0.5 and timeFade_ 2, alpha stays 1 for the first second, is 0.5 after 2
        // seconds and 0 after 3.
        float alpha = std::min(startFadeAt + 1 - fadingTime_, 1.0f);
        SetAlpha(alpha);
        if (alpha <= 0) {
            Destroy();
            return;
        }
    }
    FrontBullet::OnStep();
}

void PierceFrontBullet::OnEnter(Collider& other) {
    FrontBullet::OnEnter(other);
    // If the hit above has already ended the bullet, EndWith ignores this second end.
    if (IsTargeted(blockTypes, other.object.tag))
        DestroyWithEffect();
}

void PierceFrontBullet::Hit(Collider& other) {
    IntStat& damage = hitInfor.damage;
    if (other.object.Get<IHitbox>()) {
        if (isFading)
            damage.SetBaseValue(int(sprite->color.a * float(damage.Value())), true);
        HitOnly(other);
        GameLoader::Instance()->SpawnEffectExplosion(hitEffect, transform.Position());
    }
    if (isFading)
        return;
    --hitsLeft_;
    if (hitsLeft_ <= 0) {
        DestroyWithEffect();
    } else if (reducePiercingPercent > 0) {
        damage.AddModifier({-reducePiercingPercent, StatModType::PercentAdd});
        // A share of 0.2 takes alpha from 1 to 0.8 and then to 0.6, so the bullet pales as it
        // weakens. This reads the sprite directly, so the bullet needs one.
        SetAlpha(sprite->color.a - reducePiercingPercent);
    }
}
