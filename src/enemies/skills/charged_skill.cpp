#include "enemies/skills/charged_skill.h"
#include "enemies/enemy_effect.h"

Routine ChargedSkill::Charge() {
    if (charge)
        charge->Play();
    chargeMove.Play();
    attack->Get<EnemyEffect>()->Charge(delayAttack * 0.85f, *firePoint);
    co_await Seconds(delayAttack);
    chargeMove.ResetState();
}

void ChargedSkill::Strike(Transform& from) {
    if (muzzle)
        muzzle->Play();
    shotMove.Play();
    attack->Get<EnemyEffect>()->Recoil(from);
}

void ChargedSkill::StopAttack() {
    Skill::StopAttack();
    if (charge)
        charge->Stop();
    chargeMove.ResetState();
    shotMove.Finish();
    attack->Get<EnemyEffect>()->EndCharge();
}
