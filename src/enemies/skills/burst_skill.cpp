/*
 * Flies the creature up, then runs series of bursts, each turned to its random angle before the
 * warning line shows. Updating follows what the routines set: the creature faces the ship while
 * the cone is active, and between bursts it holds its direction, so the line stays true.
 */
#include "enemies/skills/burst_skill.h"
#include "enemies/guardians/guardian_move.h"

COMPONENT(BurstSkill);

Routine BurstSkill::Steps() {
    SetWidth(radius);
    flies_ = true;
    co_await FlyTo({0.5f, 0.8f});
    flies_ = false;
    co_await Seconds(delayTime);
    for (int series = 0; series < AttackCount(); ++series)
        co_await Series();
}

Routine BurstSkill::Series() {
    waring->SetActive(true);
    co_await Announce(timePerAttack);
    waring->SetActive(false);
    for (int burst = 1; burst <= stackPerAttack; ++burst) {
        co_await Burst();
        // The pause before another burst is itself that burst's warning. After the last burst
        // nothing follows, so the skill only waits.
        if (burst < stackPerAttack)
            co_await Announce(timePerShot);
        else
            co_await Seconds(timePerShot);
    }
}

Routine BurstSkill::Announce(float seconds) {
    bursts->SetLocalRotation(float(Random::Range(startAnglePoint, endAnglePoint)));
    RestartBlinking();
    co_await Warn(seconds);
}

Routine BurstSkill::Burst() {
    Strike();
    // The interval is the largest float, so no second hit comes due within timeLife.
    co_await Burn(timeLife, std::numeric_limits<float>::max(), Truncated(damagePercent), FirstHit::AtOnce);
}

void BurstSkill::Updating() {
    if (waring->ActiveSelf() || (flies_ && aimsInFlight))
        LookAtShip();
    else if (flies_)
        Move().LookDown();
}

// A stop can come in the middle of Steps or Series, so the cone and flies_ are reset here as well.
void BurstSkill::StopAttack() {
    BeamSkill::StopAttack();
    waring->SetActive(false);
    flies_ = false;
}
