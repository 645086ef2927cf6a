#include "enemies/enemy_effect.h"

COMPONENT(EnemyHitEffect);
COMPONENT(EnemyEffect);

void EnemyHitEffect::StartEffect() {
    if (tween_.Playing())
        return;
    render->SetLocalPosition({});
    tween_ = Tween::LocalPosition(*render, {0, 0.1f}, 0.1f).Loops(2, Tween::BackAndForth);
}

void EnemyEffect::Initialize() {
    CharacterEffect::Initialize();
    hovered_ = transform.Position().x; // so that neighbours don't rise and sink together
    recoil_ = stretch_ = 0;
    rushes_ = false;
    EndCharge();
}

void EnemyEffect::StartEnemyHitEffect() {
    if (enemyHitEffect)
        enemyHitEffect->StartEffect();
}

void EnemyEffect::Charge(float seconds) {
    light->object.SetActive(true);
    light->SetLocalScale(0);
    light_.Kill();
    light_ = Tween::Scale(*light, {1, 1}, seconds).Ease(Ease::InQuad);
}

void EnemyEffect::Charge(float seconds, Transform& muzzle) {
    light->object.SetParent(&muzzle.object, false);
    Charge(seconds);
}

void EnemyEffect::EndCharge() {
    light_.Kill();
    light->object.SetActive(false);
}

void EnemyEffect::Recoil() {
    recoil_ = 1;
    light->object.SetActive(true);
    light->SetLocalScale(1.4f);
    light_.Kill();
    light_ =
        Tween::Scale(*light, {0, 0}, 0.12f).OnComplete([light = light] { light->object.SetActive(false); });
}

void EnemyEffect::Recoil(Transform& muzzle) {
    light->object.SetParent(&muzzle.object, false);
    Recoil();
}

void EnemyEffect::Updating() {
    CharacterEffect::Updating();
    stretch_ += (float(rushes_) - stretch_) * std::min(12 * Clock::delta, 1.0f);
    recoil_ = std::max(recoil_ - Clock::delta / 0.12f, 0.0f);

    // Don't use Clock::now for the hover: a run can begin at any time of this clock. The hover moves the
    // muzzle, so the shots would differ between two runs with the same seed.
    hovered_ += Clock::delta;
    float hover = 0.08f * std::sin(hovered_ * 2 * kPi / 1.6f);
    skin->Put(transform.Position() + Vec2{0, hover} + transform.Up() * (0.1f * recoil_), transform.Rotation(),
              {1 - 0.1f * stretch_, 1 + 0.15f * stretch_});
}
