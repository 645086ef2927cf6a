#include "enemies/enemy_effect.h"
#include "enemies/enemy_move.h"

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
    last_ = transform.Position();
    hovered_ = last_.x; // those who come together are out of step
    angle_ = recoil_ = stretch_ = 0;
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
    if (!Clock::delta)
        return;
    constexpr float leanAngle = 15, leanSpeed = 8; // at so many units a second sideways
    Vec2 place = transform.Position(), speed = (place - std::exchange(last_, place)) / Clock::delta;
    const EnemyMove& move = *Owner<EnemyBase>().enemyMove;
    // In flight the root looks along its way, mostly tail first: it turns round before the body follows.
    bool follows = move.isAiming && Dot(transform.Up(), DirectionOf(angle_)) > 0.3f;
    float wanted = follows ? transform.Rotation() : leanAngle * std::clamp(speed.x / leanSpeed, -1.0f, 1.0f);
    float follow = std::min(12 * Clock::delta, 1.0f);
    angle_ = LerpAngle(angle_, wanted, follow);
    stretch_ += (float(rushes_) - stretch_) * follow;
    recoil_ = std::max(recoil_ - Clock::delta / 0.12f, 0.0f);

    // Its own time, not the program's: its shots begin where it hovers, and one seed is one game.
    hovered_ += Clock::delta;
    float hover = 0.08f * std::sin(hovered_ * 2 * kPi / 1.6f);
    skin->Put(place + Vec2{0, hover} + DirectionOf(angle_) * (0.1f * recoil_), angle_,
              {1 - 0.1f * stretch_, 1 + 0.15f * stretch_});
}
