/*
 * Waits with its collider off until Explosioning plays the particles, switches the collider on and
 * starts the countdown. From then on OnEnter deals the damage, while OnFrame runs the countdown.
 * At its end, Destroy reports the place and gives the blast back to the loader.
 */
#include "combat/bullets/explosioner.h"
#include "combat/game_loader.h"

COMPONENT(Explosioner);

void Explosioner::OnCreate() { myCollider_ = Get<Collider>(); }
void Explosioner::OnEnable() {
    // The collider is off until the explosion. When it is switched on, it reports everything inside.
    myCollider_->SetEnabled(false);
    isExplosing_ = false;
    onDestroy_ = {};
}

Explosioner& Explosioner::SetHitInfor(int damage, std::shared_ptr<const HitEffects> effects,
                                      const Ref<ObjectBase>& causer) {
    hitInfor.SetInfor(damage, std::move(effects), causer);
    return *this;
}
Explosioner& Explosioner::SetRadius(float radius) {
    transform.SetLocalScale(radius);
    return *this;
}
Explosioner& Explosioner::SetRadiusEffect(float radius) {
    for (const Ref<Particles>& particles : object.AllInChildren<Particles>()) {
        auto& [least, most] = particles->startSize;
        least = most *= radius;
    }
    return *this;
}
Explosioner& Explosioner::AddOnDestroy(Action<Vec2> onDestroy) {
    // Holds a single action: a second call replaces the first. OnEnable empties it, so set it
    // after the blast is enabled.
    onDestroy_ = std::move(onDestroy);
    return *this;
}

void Explosioner::Explosioning() {
    if (explosion)
        explosion->Play();
    myCollider_->SetEnabled(true);
    isExplosing_ = true;
    lifeTimeCountdowner_.StartCountdown(lifeTime);
}

void Explosioner::OnEnter(Collider& other) {
    // With a lifeTime of 0.5 and a damageTime of 0.2, targets are hurt during the first 0.3
    // seconds only.
    if (lifeTimeCountdowner_.Countdown() <= damageTime || !IsTargeted(targetTypes, other.object.tag))
        return;
    if (Ref<IHitbox> victim = other.object.Get<IHitbox>())
        victim->TakeHit(hitInfor, transform.Position());
}

void Explosioner::OnFrame() {
    if (!isExplosing_)
        return;
    if (lifeTimeCountdowner_.IsTimeOut()) {
        myCollider_->SetEnabled(false);
        // Without this, the next frame would find the countdown at its end and call Destroy again.
        isExplosing_ = false;
        Destroy();
        return;
    }
    lifeTimeCountdowner_.Countdowning();
}

void Explosioner::Destroy() {
    onDestroy_(transform.Position());
    GameLoader::Instance()->DespawnExplosion(*this);
}
