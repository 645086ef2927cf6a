#include "mods/shields/protect_shield_manager.h"
#include "app/sound_manager.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_hitbox.h"
#include "foundation/event_dispatcher.h"
#include "mods/shields/shield_ripple.h"

COMPONENT(ProtectShieldManager);

void ProtectShieldManager::TakeHit(const HitInfor& hit, Vec2 position, HitType) {
    ripple->Start(position);
    SoundManager::PlayShieldTakehit();
    EventDispatcher::Dispatch(EventKey::OnShieldHitDamage{hit.causer, &object.Parent()->transform});
}

// ---- on and off -------------------------------------------------------------------------------------------

void ShieldEffect::EffectTo() {
    isOn_ = true;
    turn_.StartCountdown(shieldDurantion.Value());
    Turn(true);
}

void ShieldEffect::Updating(float deltaTime) {
    if (turn_.IsTimeOut())
        return; // a turn without a length never ends
    turn_.Countdowning(deltaTime);
    if (turn_.IsCountdowning())
        return;
    isOn_ = !isOn_;
    turn_.StartCountdown(isOn_ ? shieldDurantion.Value() : shieldCountdown.Value());
    Turn(isOn_);
}

void ShieldEffect::Turn(bool on) {
    if (on)
        ship->shipHitbox->TurnOnProtectShield(-1);
    else
        ship->shipHitbox->TurnOffProtectShield();
}
