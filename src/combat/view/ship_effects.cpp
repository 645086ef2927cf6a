/*
 * Turns what happens to the player's ship into light at the screen's edge and particles around the
 * ship. Each component first listens for OnShipInitilized, and its Watch then attaches the
 * handlers to that ship's hitbox, health or level. From then on the ship's parts drive everything,
 * and the handlers start, replace or end tweens and spawn particles. An endless tween has to be
 * kept in a member, because only a handler can end it.
 */
#include "combat/view/ship_effects.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_level.h"

COMPONENT(PlayerTakeHitEffect);
COMPONENT(PlayerHealthEffect);
COMPONENT(PlayerInvunerableEffect);
COMPONENT(ShipTriumphEffect);

// Spawns an effect that moves with the ship.
static void Burst(const Template<Particles>& effect, ShipBase& ship, Vec2 offset = {}, float scale = 1) {
    Ref<Particles> copy =
        Spawn(effect, &ship.object, ship.transform.Position() + offset, 0, Vec2{scale, scale});
    copy->AfterReal(2, [copy] { Recycle(copy); });
}

// ---- hurt -------------------------------------------------------------------------------------------------

void PlayerTakeHitEffect::OnCreate() {
    EventDispatcher::AddListener<EventKey::OnShipInitilized>(this, &PlayerTakeHitEffect::Watch);
}

void PlayerTakeHitEffect::Watch(const EventKey::OnShipInitilized& come) {
    // Allows the glow once more, for the new ship.
    hasWeak_ = false;
    come.ship->shipHitbox->onTakeHit.Add(this, &PlayerTakeHitEffect::ShowFade);
    come.ship->shipHealth->onHpChanged.Add(this, &PlayerTakeHitEffect::HpChanged);
}

void PlayerTakeHitEffect::ShowFade() {
    // A hit during an earlier flash replaces it, so that two tweens don't pull at the same alpha.
    flash_.Kill();
    flash_ = Tween::Fade(*imgDamageSign, 1, fadeDuration * 0.5f).Ease(Ease::OutBack).OnComplete(this, [this] {
        // Also kept in flash_, so that the next hit can stop the fall too. With a fadeDuration of
        // 0.12 the red rises in 0.06 s and falls in 0.24 s.
        flash_ = Tween::Fade(*imgDamageSign, 0, fadeDuration * 2).Ease(Ease::Linear);
    });
}

void PlayerTakeHitEffect::HpChanged(int hp, float share) {
    // Zero hit points take the other branch, so the glow ends when the ship falls. hasWeak_ stays
    // set after healing, so a second drop below kWeak starts no glow.
    if (hp > 0 && share < ShipHealth::kWeak) {
        if (hasWeak_)
            return;
        hasWeak_ = true;
        glow_ = Tween::Fade(*imgDamageSignConfig, hpWeakAlphaUnit, fadeDurationOnWeak)
                    .Loops(-1, Tween::BackAndForth);
    } else if (glow_.Active()) {
        glow_.Kill();
        Tween::Fade(*imgDamageSignConfig, 0, fadeDurationOnWeak).Unscaled();
    }
}

// ---- healed -----------------------------------------------------------------------------------------------

void PlayerHealthEffect::OnCreate() {
    EventDispatcher::AddListener<EventKey::OnShipInitilized>(this, &PlayerHealthEffect::Watch);
}

void PlayerHealthEffect::Watch(const EventKey::OnShipInitilized& come) {
    ship_ = come.ship;
    ship_->shipHealth->onHpUp.Add(this, &PlayerHealthEffect::ShowFade);
    ship_->shipHealth->onBloodSucking.Add(this, &PlayerHealthEffect::BloodSuking);
}

void PlayerHealthEffect::ShowFade() {
    // Heals in quick succession share one flash and one burst: with a fadeDuration of 0.6, those
    // within 0.66 s of the last shown heal are dropped.
    if (Clock::real < nextFlash_)
        return;
    nextFlash_ = Clock::real + fadeDuration * 1.1f;
    Burst(effect, *ship_);
    imgHealthSign->color.a = 0;
    Tween::Fade(*imgHealthSign, 0.5f, fadeDuration / 3).Ease(Ease::OutBack).OnComplete(this, [this] {
        Tween::Fade(*imgHealthSign, 0, fadeDuration).Ease(Ease::Linear);
    });
}

void PlayerHealthEffect::BloodSuking() {
    for (int i = 0; i < 3; ++i)
        Burst(bloodSuckingEffects, *ship_, {Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f)},
              Random::Range(1.0f, 2.0f));
}

// ---- invulnerable -----------------------------------------------------------------------------------------

void PlayerInvunerableEffect::OnCreate() {
    EventDispatcher::AddListener<EventKey::OnShipInitilized>(this, &PlayerInvunerableEffect::Watch);
}

void PlayerInvunerableEffect::Watch(const EventKey::OnShipInitilized& come) {
    come.ship->shipHitbox->onInvulnerableEffect.Add(this, &PlayerInvunerableEffect::ShowFade);
    // This is a single callback that is assigned, not a list that is added to, so it replaces the
    // one set before.
    come.ship->shipHitbox->stopInvulnerableEffect = {this, &PlayerInvunerableEffect::StopShowFadeConfig};
}

void PlayerInvunerableEffect::ShowFade() {
    pulse_.Kill();
    imgHealthSignConfig->color.a = startValue;
    pulse_ = Tween::Fade(*imgHealthSignConfig, endValue, timeDuration * 0.5f).Loops(-1, Tween::BackAndForth);
}

void PlayerInvunerableEffect::StopShowFadeConfig() {
    // The pulse loops without end, so it must be killed before the fade to 0. Keeping the fade in
    // pulse_ lets a new ShowFade cancel it.
    pulse_.Kill();
    pulse_ = Tween::Fade(*imgHealthSignConfig, 0, timeDuration * 0.5f);
}

// ---- level-up and revival ---------------------------------------------------------------------------------

void ShipTriumphEffect::OnCreate() {
    EventDispatcher::AddListener<EventKey::OnShipInitilized>(this, &ShipTriumphEffect::Watch);
}

void ShipTriumphEffect::Watch(const EventKey::OnShipInitilized& come) {
    fallen_ = false;
    come.ship->shipLevel->onLevelChanged.Add(this, [this, ship = come.ship] { Burst(levelup, *ship); });
    come.ship->shipHealth->onHpChanged.Add(this, [this, ship = come.ship](int hp, float) {
        // Must be worked out before fallen_ is overwritten. With hit points of 30, 0 and 50 in
        // turn, only the 50 counts as a revival.
        const bool revived = fallen_ && hp > 0;
        fallen_ = hp <= 0;
        if (revived)
            Burst(revive, *ship);
    });
}
