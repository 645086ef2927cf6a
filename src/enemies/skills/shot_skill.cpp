#include "enemies/skills/shot_skill.h"
#include "enemies/enemy_effect.h"

// Parts that an earlier life left out of place go home.
void ShotSkillBase::Initialize() {
    chargeMove.ResetState();
    shotMove.ResetState();
}

Routine ShotSkillBase::Charge() {
    if (charge)
        charge->Play();
    chargeMove.Play();
    attack->Get<EnemyEffect>()->Charge(delayAttack * 0.85f, *firePoint); // then it holds its breath
    co_await Seconds(delayAttack);
    chargeMove.ResetState();
}

Routine ShotSkillBase::Volleys(int number, float pause) {
    for (int volley = 0; volley < number; ++volley) {
        if (muzzle)
            muzzle->Play();
        shotMove.Play();
        attack->Get<EnemyEffect>()->Recoil();
        Volley();
        co_await Seconds(pause);
    }
}

void ShotSkillBase::StopAttack() {
    Skill::StopAttack();
    if (charge)
        charge->Stop();
    chargeMove.ResetState();
    attack->Get<EnemyEffect>()->EndCharge();
}

void ShotSkillBase::Load(BulletBase& bullet, float factor) const {
    bullet.SetHitInfor(Damage(), nullptr, attack->objectBase);
    if (factor != 1)
        bullet.hitInfor.damage.AddModifier({factor - 1, StatModType::PercentMult});
}

void ShotSkillBase::Preload(const Ref<BulletBase>& bullet) const {
    bullet->PreloadIngame();
    RegisterPool(bullet, numberPreload);
}
