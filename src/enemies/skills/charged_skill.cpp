/*
 * Plays the body movements and muzzle lights around an attack. Charge is awaited before firing,
 * Strike returns at once and goes with each shot, and StopAttack ends whatever either of them left
 * running.
 */
#include "enemies/skills/charged_skill.h"
#include "enemies/enemy_effect.h"

std::vector<Ref<Transform>> ChargedSkill::Muzzles() const {
    return muzzles.empty() ? std::vector<Ref<Transform>>{firePoint} : muzzles;
}

Routine ChargedSkill::Charge(float seconds) {
    chargeMove.Play();
    Ref<EnemyEffect> effect = attack->Get<EnemyEffect>();
    effect->PlaceLights(Muzzles());
    // The light gets 85 % of the time: with 0.8 seconds of charging, 0.68 seconds.
    effect->Charge(seconds * 0.85f);
    co_await Seconds(seconds);
    if (glideBack > 0)
        chargeMove.GlideBack(glideBack);
    else
        chargeMove.ResetState();
}

void ChargedSkill::Strike(const std::vector<Ref<Transform>>& from) {
    shotMove.Play();
    Ref<EnemyEffect> effect = attack->Get<EnemyEffect>();
    effect->PlaceLights(from);
    effect->Recoil();
}

void ChargedSkill::StopAttack() {
    Skill::StopAttack();
    chargeMove.ResetState();
    shotMove.Finish();
    attack->Get<EnemyEffect>()->EndCharge();
}
