#include "enemies/enemy_effect.h"

COMPONENT(EnemyHitEffect);
COMPONENT(EnemyEffect);

void EnemyHitEffect::StartEffect() {
    if (tween_.Playing())
        return;
    render->SetLocalPosition({});
    // Without FromNow, a hop during a recoil would begin and end off the body's place.
    tween_ = Tween::LocalPosition(*render, {0, 0.1f}, 0.1f).Loops(2, Tween::BackAndForth).FromNow();
}

void EnemyEffect::OnCreate() {
    CharacterEffect::OnCreate();
    lights = {light};
}

void EnemyEffect::Initialize() {
    CharacterEffect::Initialize();
    hovered_ = transform.Position().x; // so that neighbours don't rise and sink together
    recoil_ = stretch_ = 0;
    rushes_ = false;
    PutOut();
}

void EnemyEffect::StartEnemyHitEffect() {
    if (enemyHitEffect)
        enemyHitEffect->StartEffect();
}

void EnemyEffect::PlaceLights(const std::vector<Ref<Transform>>& muzzles) {
    PutOut();
    muzzles_ = muzzles.size();
    while (lights.size() < muzzles_)
        lights.push_back(&Copy(light->object)->transform);
    for (size_t i = 0; i < muzzles_; ++i)
        lights[i]->object.SetParent(&muzzles[i]->object, false);
}

void EnemyEffect::Shine(float size) {
    for (size_t i = 0; i < muzzles_; ++i) {
        lights[i]->SetLocalScale(size);
        lights[i]->object.SetActive(size > 0);
    }
}

void EnemyEffect::Charge(float seconds) {
    charges_ = true;
    shine_.Kill();
    shine_ = Tween::Value(*this, 0, 1, seconds, {this, &EnemyEffect::Shine}).Ease(Ease::InQuad);
}

void EnemyEffect::EndCharge() {
    if (charges_) // the flash of a shot ends by itself
        PutOut();
}

void EnemyEffect::PutOut() {
    charges_ = false;
    shine_.Kill();
    Shine(0);
}

void EnemyEffect::Recoil() {
    recoil_ = 1;
    charges_ = false;
    Shine(1.4f);
    shine_.Kill();
    shine_ = Tween::Value(*this, 1.4f, 0, 0.12f, {this, &EnemyEffect::Shine});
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
