#include "enemies/skills/charged_skill.h"
#include "enemies/enemy_effect.h"

Routine ChargedSkill::Charge(float seconds) {
    if (charge)
        charge->Play();
    chargeMove.Play();
    attack->Get<EnemyEffect>()->Charge(seconds * 0.85f, *firePoint);
    co_await Seconds(seconds);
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
