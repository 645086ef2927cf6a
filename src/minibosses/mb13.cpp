#include "minibosses/mb13.h"
#include "minibosses/miniboss_move.h"

COMPONENT(MB13Skill01AttackComponent);
COMPONENT(MB13Skill02AttackComponent);

// ---- closing beams ----------------------------------------------------------------------------------------

Routine MB13Skill01AttackComponent::Steps() {
    Open(angleStart);
    StartRoutine(Charge());
    co_await Warn(delayAttack);
    closes_ = true;
    co_await Burn(duration, deltaShot, damagePercent);
}

void MB13Skill01AttackComponent::Updating() {
    if (closes_)
        Open(std::max(angle_ - bulletSpeed * Clock::delta, 0.0f));
    else
        LookAtShip();
}

void MB13Skill01AttackComponent::Open(float angle) {
    angle_ = angle;
    leftBlade->SetLocalRotation(-angle);
    rightBlade->SetLocalRotation(angle);
}

void MB13Skill01AttackComponent::StopAttack() {
    BeamSkill::StopAttack();
    closes_ = false;
    Open(angleStart);
}

// ---- bursts -----------------------------------------------------------------------------------------------

Routine MB13Skill02AttackComponent::Steps() {
    Ref<MinibossMove> move = attack->Get<MinibossMove>();
    move->StartMoveAttack({0.5f, 0.8f});
    while (!move->isEndMove)
        co_await NextFrame();
    for (int series = 0; series < attackCount; ++series) {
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

void MB13Skill02AttackComponent::Updating() {
    if (aims_)
        LookAtShip();
}

void MB13Skill02AttackComponent::StopAttack() {
    BeamSkill::StopAttack();
    waring->SetActive(false);
    aims_ = false;
}
