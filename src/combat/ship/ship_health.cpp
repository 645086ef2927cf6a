/*
 * Changes the ship's hit points and tells listeners about healing. Updating regenerates them
 * whenever the countdown runs out, and a hit restarts that countdown with the longer or shorter
 * pause set for it.
 */
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_stat.h"

COMPONENT(ShipHealth);

void ShipHealth::Initialize() { Revive(); }
// Names the base class, because the override below would refuse to heal a ship with 0 hit points.
void ShipHealth::Revive() { CharacterHealth::SetCurrentHp(MaxHp()); }

void ShipHealth::SetCurrentHp(int hp) {
    if (CurrentHp() > 0)
        CharacterHealth::SetCurrentHp(hp);
}

void ShipHealth::AddHpWithHealingEffect(int hp, Healed how) {
    if (CurrentHp() <= 0)
        return;
    // The bonus is rounded up: with a healingEffect of 0.25, 10 points become 10 + 3 = 13.
    hp += int(std::ceil(Owner<ShipBase>().shipStat->healingEffect.Value() * float(hp)));
    AddHp(hp);
    if (how == Healed::BloodSucking)
        onBloodSucking(hp);
    if (how == Healed::HpUp)
        onHpUp(hp);
}

void ShipHealth::AddHp_ModHPMax(int hp) {
    AddHp(hp);
    onHpUp(hp);
    onMaxHpUp();
}

void ShipHealth::AddFullHP() {
    // Needed to report only the points really gained, which is 0 for a full ship.
    int before = CurrentHp();
    CharacterHealth::AddFullHP();
    onBloodSucking(CurrentHp() - before);
}

void ShipHealth::StartHealHPByPercentLoop(float timeDuration, float timeCountdown, float percent) {
    ++count_;
    healingCowndowner_.StartCountdown(timeDuration);
    timeDurationLoop_ = timeDuration;
    timeCountdown_ = timeCountdown;
    // The third call with a percent of 2 makes each later heal 6, while the heal below stays at 2.
    percentHealingLoop_ = float(count_) * percent;
    onRegeneration();
    AddHpByPercent(percent);
}

void ShipHealth::ResetHealHPByPercentLoop() { healingCowndowner_.StartCountdown(timeCountdown_); }

void ShipHealth::Updating() {
    if (!canHeal || !count_ || CurrentHp() <= 0)
        return;
    if (healingCowndowner_.IsCountdowning()) {
        healingCowndowner_.Countdowning();
    } else {
        AddHpByPercent(percentHealingLoop_);
        healingCowndowner_.StartCountdown(timeDurationLoop_);
    }
}
