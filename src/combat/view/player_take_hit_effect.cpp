/*
 * Shows damage with two pictures: a short flash at each hit, and a glow that pulses when the
 * ship's hit points are low. Watch connects both to each ship that arrives.
 */
#include "combat/view/player_take_hit_effect.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_hitbox.h"

COMPONENT(PlayerTakeHitEffect);

void PlayerTakeHitEffect::OnCreate() {
    EventDispatcher::AddListener<EventKey::OnShipInitilized>(this, &PlayerTakeHitEffect::Watch);
}

void PlayerTakeHitEffect::Watch(const EventKey::OnShipInitilized& come) {
    // Lets the glow start for the new ship too.
    hasWeak_ = false;
    come.ship->shipHitbox->onTakeHit.Add(this, &PlayerTakeHitEffect::ShowFade);
    come.ship->shipHealth->onHpChanged.Add(this, &PlayerTakeHitEffect::HpChanged);
}

void PlayerTakeHitEffect::ShowFade() {
    flash_.Kill();
    imgDamageSign->color.a = 0;
    // With a fadeDuration of 0.2, the sign appears in 0.1 s and disappears in 0.4 s.
    flash_ = Tween::Fade(*imgDamageSign, 1, fadeDuration * 0.5f).OnComplete(this, [this] {
        flash_ = Tween::Fade(*imgDamageSign, 0, fadeDuration * 2).Ease(Ease::Linear);
    });
}

void PlayerTakeHitEffect::HpChanged(int, float share) {
    if (share < hpWeak && !hasWeak_) {
        // Keeps further hits from starting a second endless tween.
        hasWeak_ = true;
        glow_ = Tween::Fade(*imgDamageSignConfig, hpWeakAlphaUnit, fadeDurationOnWeak)
                    .Loops(-1, Tween::BackAndForth);
    } else if (share > hpWeak) {
        glow_.Kill();
        imgDamageSignConfig->color.a = 0;
    }
}
