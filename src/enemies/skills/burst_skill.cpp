#include "enemies/skills/burst_skill.h"

COMPONENT(BurstSkill);

Routine BurstSkill::Steps() {
    co_await FlyTo({0.5f, 0.8f});
    for (int series = 0; series < AttackCount(); ++series) {
        aims_ = true;
        waring->SetActive(true);
        co_await Seconds(timePerAttack);
        waring->SetActive(false);
        aims_ = false;
        for (int burst = 0; burst < stackPerAttack; ++burst) {
            bursts->SetLocalRotation(float(Random::Range(startAnglePoint, endAnglePoint)));
            co_await Warn(timePerShot);
            Strike();
            co_await Burn(timeLife, 0.05f, damagePercent);
        }
    }
}

void BurstSkill::Updating() {
    if (aims_)
        LookAtShip();
}

void BurstSkill::StopAttack() {
    BeamSkill::StopAttack();
    waring->SetActive(false);
    aims_ = false;
}
