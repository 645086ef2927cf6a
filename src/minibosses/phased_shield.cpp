/*
 * Compares the owner's share of hit points with the next milestone at each update, and on passing
 * it starts the invulnerability, the shield and the countdown that later drops the shield.
 */
#include "minibosses/phased_shield.h"
#include "combat/character_hitbox.h"

COMPONENT(PhasedShield);

void PhasedShield::Initialize() {
    currentPhase_ = 0;
    activeShield_ = false;
    if (shield)
        shield->object.SetActive(false); // the last life may have ended while the shield was fading
}

void PhasedShield::SetShield(bool active) {
    activeShield_ = active;
    if (shield)
        active ? shield->TurnOn() : shield->TurnOff();
}

void PhasedShield::Updating() {
    auto& owner = Owner<CharacterBase>();
    // Milestones must run from high to low, and one update passes at most one. With 0.7 and 0.3, a
    // sudden fall to 0.2 takes two updates, and the second restarts the countdown.
    if (currentPhase_ < phases.size() &&
        owner.characterHealth->GetPercentHPRemain() < phases[currentPhase_].hpPercentMilestone) {
        ++currentPhase_;
        owner.characterHitbox->TurnOnInvulnerable(shieldTimeLife + 1, true);
        SetShield(true);
        shieldCD_.StartCountdown(shieldTimeLife);
    }
    if (!activeShield_)
        return;
    if (shieldCD_.IsCountdowning())
        return shieldCD_.Countdowning();
    SetShield(false);
}
