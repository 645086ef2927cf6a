/*
 * Holds the bubble, which answers a hit with a ripple, a sound and an event but loses nothing, and
 * the timer that switches it. The timer counts down the current phase and then turns all present
 * wearers to the opposite state.
 */
#include "mods/shields/protect_shield_manager.h"
#include "app/sound_manager.h"
#include "combat/ship/ship_base.h"
#include "foundation/event_dispatcher.h"
#include "mods/shields/shield_ripple.h"
#include "mods/shields/shield_wearers.h"

COMPONENT(ProtectShieldManager);

void ProtectShieldManager::TakeHit(const HitInfor& hit, Vec2 position, HitType) {
    ripple->Start(position);
    SoundManager::PlayShieldTakehit();
    EventDispatcher::Dispatch(EventKey::OnShieldHitDamage{hit.Causer(), &object.Parent()->transform});
}

// ---- on and off -------------------------------------------------------------------------------------------

void ShieldEffect::EffectTo() { Turn(true); }

void ShieldEffect::Updating(float deltaTime) {
    if (turn_.IsTimeOut())
        return; // a length of 0 seconds stands for a phase without end
    turn_.Countdowning(deltaTime);
    if (turn_.IsTimeOut())
        Turn(!isOn_);
}

// Also restarts the phase: HandShields calls EffectTo to begin a full "on" phase for the new
// wearers. The wearer list is fetched at each switch, so later wearers join in.
void ShieldEffect::Turn(bool on) {
    isOn_ = on;
    turn_.StartCountdown(on ? shieldDurantion.Value() : shieldCountdown.Value());
    for (const Ref<AlliedHitbox>& wearer : ShieldWearers(*ship)) {
        if (on)
            wearer->TurnOnProtectShield(-1);
        else
            wearer->TurnOffProtectShield();
    }
}
