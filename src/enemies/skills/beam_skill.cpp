#include "enemies/skills/beam_skill.h"

Routine BeamSkill::Warn(float seconds) {
    warns_ = true;
    for (const Ref<Laser>& line : warningLines)
        line->StartBeam();
    for (float left = seconds; left > 0; left -= Clock::delta) {
        for (const Ref<Laser>& line : warningLines)
            line->Warning(left, seconds / 3);
        co_await NextFrame();
    }
    warns_ = false;
    for (const Ref<Laser>& line : warningLines)
        line->EndBeam();
}

Routine BeamSkill::Burn(float seconds, float deltaDamage, float damagePercent) {
    int damage = int(float(attack->Owner<EnemyBase>().enemyStat->atk.Value()) * damagePercent);
    for (const Ref<Laser>& laser : lasers) {
        laser->hitInfor.SetInfor(damage, nullptr, attack->objectBase);
        laser->StartBeam();
    }
    float ending = seconds * (1 - timeOffLaserPercent), untilHit = deltaDamage;
    for (float left = seconds; left > 0; left -= Clock::delta) {
        untilHit -= Clock::delta;
        for (const Ref<Laser>& laser : lasers) {
            laser->SetPercentSize(left < ending ? left / ending : 1);
            laser->Beaming(untilHit <= 0);
        }
        if (untilHit <= 0)
            untilHit += deltaDamage;
        co_await NextFrame();
    }
    for (const Ref<Laser>& laser : lasers)
        laser->EndBeam();
}

void BeamSkill::StopAttack() {
    ChargedSkill::StopAttack();
    warns_ = false;
    for (const std::vector<Ref<Laser>>& all : {warningLines, lasers})
        for (const Ref<Laser>& laser : all)
            laser->EndBeam();
}
