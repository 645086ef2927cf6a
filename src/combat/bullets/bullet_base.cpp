/*
 * Runs one flight of a bullet from the pool. Initalize resets it on each enable, and OnEnter then
 * sorts every contact: borders go to EndsAt, targets to Hit, which deals the damage. Destroy,
 * DestroyWithEffect and SelfDestruction differ only in the effect that they pass to EndWith.
 * EndWith raises onDestroy and calls RemoveMe, which gives the bullet back to the loader.
 */
#include "combat/bullets/bullet_base.h"
#include "app/sound_manager.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"
#include "combat/run.h"

void BulletBase::PreloadIngame() {
    RegisterPool(explosion, numberPreloadExplosion);
    RegisterPool(selfExplosion, numberPreloadSelfExplosion);
}

void BulletBase::Initalize() {
    if (!hitCollider)
        hitCollider = Get<Collider>();
    isHitted = isDestroyed = false;
    // Reads the position at this moment, so the bullet has to be in place before it is enabled.
    // With a width of 10, x = -6 began outside and x = 5 didn't.
    beganOutside_ = std::abs(transform.Position().x) > ConfigIngameData::borderW / 2;
    hitCollider->SetEnabled(true);
    size.SetBaseValue(transform.LocalScale().x, true);
    speedStat.SetBaseValue(0, true);
    onDestroy.Clear();
    if (myTrail)
        myTrail->Clear();
}

void BulletBase::SetHitInfor(int atk, std::shared_ptr<const HitEffects> effects,
                             const Ref<ObjectBase>& causer, int critChance, float critDamage) {
    hitInfor.SetInfor(atk, std::move(effects), causer, critChance, critDamage);
}

void BulletBase::SetSize(float newSize) {
    size.SetBaseValue(newSize);
    if (myTrail) {
        // A negative value means that the original width isn't known yet. It is stored once, so
        // that repeated calls don't multiply: a width of 0.5 becomes 1 at size 2, and then 1.5 at
        // size 3.
        if (orginTrailSize_ < 0)
            orginTrailSize_ = myTrail->widthMultiplier;
        myTrail->widthMultiplier = orginTrailSize_ * newSize;
    }
    ChangeSize();
}
void BulletBase::ChangeSize() { transform.SetLocalScale(size.Value()); }
void BulletBase::SetAlpha(float alpha) {
    if (sprite)
        sprite->color.a = alpha;
}

bool BulletBase::EndsAt(Symbol border) const {
    if (isNotTriggerBorder)
        return false;
    // A Finish border lets the player's bullets through, and also enemy bullets that began beside
    // the field, which otherwise couldn't fly in.
    const bool hurtsTheShip = IsTargeted(targetTypes, GameTag::Player);
    return border == GameTag::Respawn || (hurtsTheShip && !beganOutside_);
}

void BulletBase::OnEnter(Collider& other) {
    Symbol tag = other.object.tag;
    if (tag == GameTag::Respawn || tag == GameTag::Finish) {
        if (EndsAt(tag))
            Destroy();
        return;
    }
    // Stands after the border check, so a bullet that may no longer hit can still end at a border.
    if (IsBlockHit())
        return;
    for (TargetType type : targetTypes) {
        if (tag != TagOf(type))
            continue;
        if (!Run::Current().IsTest()) {
            if (type == TargetType::Enemy || type == TargetType::EnemyBlockPierce)
                SoundManager::PlayBulletDestroy();
            else if (type == TargetType::ShieldEnemy)
                SoundManager::PlayShieldTakehit();
        }
        Hit(other);
        return;
    }
}

void BulletBase::HitOnly(Collider& other) {
    if (Ref<IHitbox> victim = other.object.Get<IHitbox>())
        victim->TakeHit(hitInfor, transform.Position());
}

void BulletBase::Hit(Collider& other) {
    // Set before the damage is dealt, so that OnEnter ignores a second target touched at the same
    // time.
    isHitted = true;
    hitCollider->SetEnabled(false);
    HitOnly(other);
    DestroyWithEffect();
}

void BulletBase::EndWith(const Ref<Particles>& effect) {
    if (isDestroyed)
        return;
    // Set before the listeners run: if one of them ends the bullet again, that call returns at
    // once.
    isDestroyed = true;
    if (effect)
        GameLoader::Instance()->SpawnEffectExplosion(effect, transform.Position());
    // Must come before RemoveMe, which clears the listeners.
    onDestroy(transform.Position());
    RemoveMe();
}
void BulletBase::DestroyWithEffect() { EndWith(explosion); }
void BulletBase::Destroy() { EndWith({}); }
void BulletBase::SelfDestruction() { EndWith(selfExplosion); }

void BulletBase::RemoveMe() {
    onDestroy.Clear();
    if (Ref<GameLoader> loader = GameLoader::Instance())
        loader->RemoveBullet(*this);
}
