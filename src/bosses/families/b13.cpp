/*
 * Runs the fight of a boss made of two halves, so explosions and hit effects are played once for
 * each half. Two of its skills take the boss out of reach: their Steps switch the hitbox off, and
 * StopAttack switches it on again and resets the animations, even after an interrupted attack. The
 * rage leaves the hitbox alone and rains comets of a randomly chosen kind, whose speed is set
 * after the call.
 */
#include "bosses/families/b13.h"
#include "bosses/boss_hitbox.h"
#include "bosses/boss_move.h"
#include "enemies/crossing_move.h"
#include "enemies/skills/trap_call.h"

COMPONENT(B13Base);
COMPONENT(SpreadEnemyHitEffect);
COMPONENT(B13HitEffect);
COMPONENT(B13T02Base);
COMPONENT(B13Skill1AttackComponent);
COMPONENT(B13Skill3AttackComponent);
COMPONENT(B13RageAttackComponent);

void B13Base::PreloadIngame() {
    BossBase::PreloadIngame();
    RegisterPool(iceExplosion, numberExplosion);
}

void B13Base::Explode() {
    ExplodeAt(fireBody->Position());
    GameLoader::Instance()->SpawnEffectExplosions(iceExplosion, iceBody->Position(), numberExplosion,
                                                  radiusExplosion, deltaExplosion);
}

// ---- the effect of a hit ----------------------------------------------------------------------------------

void SpreadEnemyHitEffect::StartSpread() {
    // Puts back the place, alpha and scale, because a copy from the pool still has the end values
    // of its last use.
    transform.SetLocal({}, 0, {1, 1});
    sprite->color.a = fadeStartValue;
    sprite->transform.SetLocalScale(scaleStartValue);
    Tween::Fade(*sprite, fadeEndValue, fadeDuration).Ease(fadeEase);
    // The end of the growth recycles the object, not the end of the fade, so a fade longer than
    // scaleDuration would be cut off.
    Tween::Scale(sprite->transform, scaleEndValue, scaleDuration).Ease(scaleEase).OnComplete(this, [this] {
        if (isAutoDisable)
            Recycle(object);
    });
}

void B13HitEffect::StartEffect() {
    EnemyHitEffect::StartEffect();
    Spawn(iceSpreadhitEffect, iceSpreadContainer.Find())->StartSpread();
    iceWhiteEffect.Play();
}

// Copies may still be growing when the object is disabled, so they go back to the pool here.
void B13HitEffect::OnDisable() {
    iceWhiteEffect.Finish();
    for (const Ref<Object>& copy : iceSpreadContainer->Children())
        Recycle(copy);
}

// ---- the walls --------------------------------------------------------------------------------------------

void B13Skill1AttackComponent::PreloadIngame() {
    for (const B13Walls& row : attackDatas)
        PreloadTrap(row.bullet, numberPreload);
}

Routine B13Skill1AttackComponent::Steps() {
    attack->Get<BossHitbox>()->ActiveCollider(false);
    moveOut.Play();
    co_await Seconds(delayAttack);
    // With an attackCount of 2, walls are called at 0 and 5 seconds after the delay, and the
    // halves return at 10.
    for (int trap = 0; trap < Row().attackCount; ++trap) {
        CallTrap(Row().bullet, Damage());
        co_await Seconds(5);
    }
    moveIn.Play();
    while (moveIn.Playing())
        co_await NextFrame();
}

void B13Skill1AttackComponent::StopAttack() {
    BossSkill::StopAttack();
    // Stopped first, since a return still playing would move the halves away from the place that
    // ResetState gives them.
    moveIn.Stop();
    moveOut.ResetState();
    attack->Get<BossHitbox>()->ActiveCollider(true);
}

// ---- the waves --------------------------------------------------------------------------------------------

Routine B13Skill3AttackComponent::Steps() {
    attack->Get<BossHitbox>()->ActiveCollider(false);
    // Runs beside the flight, and Steps doesn't wait for it: the end of the flight sets the time
    // of the strike.
    StartRoutine(Charge());
    co_await FlyAway();
    vanish.Play();
    Strike();
    ShootPair();
    co_await RealSeconds(3);
    vanish.ResetState();
    // A tenth of the field's height above the top edge. No frame passes after the reset above, so
    // the boss doesn't show at its old place.
    attack->transform.SetPosition(BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 1.1f}));
    attack->Get<BossMove>()->GlideIn(1);
    co_await RealSeconds(1);
}

// The boss flies toward the top edge, but stops shortly before it.
Routine B13Skill3AttackComponent::FlyAway() {
    Vec2 top = BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 1});
    // A bullet speed of 18 gives a flight speed of 3.6.
    Tween flight = Move().StartMoveFront(top, Row().speedBullet / 5, moveCuver2);
    while (flight.Active() && flight.Elapsed() <= 0.9f)
        co_await NextFrame();
    flight.Kill();
}

void B13Skill3AttackComponent::ShootPair() {
    const B13Waves& row = Row();
    // Both bullets share this direction, so they fly side by side, one unit apart. The sign of
    // side mirrors the wave. A shot that FireTracked doesn't deliver is skipped.
    Vec2 way = attack->TargetPlace() - transform.Position();
    for (float side : {-0.5f, 0.5f})
        if (Ref<FrontBullet> shot = FireTracked(firePoint->Position() + kRight * side))
            shot->Shoot(row.speedBullet, way, row.amplitude, row.cycle, side > 0);
}

void B13Skill3AttackComponent::StopAttack() {
    BossSkill::StopAttack();
    vanish.ResetState();
    attack->Get<BossHitbox>()->ActiveCollider(true);
}

// ---- rage -------------------------------------------------------------------------------------------------

void B13RageAttackComponent::PreloadIngame() {
    PreloadTrap(iceBullet, numberPreload);
    PreloadTrap(firebullet, numberPreload);
}

Routine B13RageAttackComponent::Steps() {
    co_await FlyTo({0.5f, 0.5f});
    co_await Charge();
    co_await Rain();
}

void B13RageAttackComponent::Shot() {
    const Template<T01Base>& kind = Random::Range(0, 2) ? firebullet : iceBullet;
    // The speed belongs to the phase's row, so it is written to each comet trap after the call; if
    // there is no trap, nothing is set.
    if (Ref<T01Base> comets = CallTrap(kind, Damage(Truncated(Row().damagePercent))))
        comets->Get<CrossingMove>()->moveSpeed = Row().speed;
}
