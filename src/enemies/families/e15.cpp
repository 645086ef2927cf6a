/*
 * Runs the whole attack in one routine: dive, warning, one hit, and a pause while the beam is
 * visible. The warning line and the beams get the same length, bulletLength, so the line shows how
 * far the beam will reach.
 */
#include "enemies/families/e15.h"
#include "enemies/enemy_effect.h"
#include "enemies/enemy_move.h"

COMPONENT(E15Attack);

Routine E15Attack::Lunge() {
    phase = Aims;
    Ref<EnemyEffect> effect = Get<EnemyEffect>();
    Ref<EnemyMove> move = Owner<EnemyBase>().enemyMove;
    Vec2 above = TargetPlace() + Vec2{Random::Range(-1.0f, 1.0f), float(bulletLength)};
    effect->Stretch(true);
    move->curMoveTween = Tween::Position(transform, move->InView(above), 5 / attackSpeed).By(attackMoveCurve);
    // Waits as long as the tween lasts: 1 second at an attackSpeed of 5, half a second at 10.
    co_await Seconds(5 / attackSpeed);
    effect->Stretch(false);
    co_await Warn(timeOffWarningLaserPercent);

    StartBeams();
    for (const Ref<Laser>& laser : lasers) {
        laser->maxLength = float(bulletLength);
        laser->Beaming(true);
    }
    co_await RealSeconds(shotDuration); // the beams are visible, but don't hurt the ship
    EndAttack();
}

void E15Attack::StartWarning(Laser& warning) {
    warning.maxLength = float(bulletLength);
    warning.SetAlphaLaser(warningAlpha);
    warning.warningStack = 0;
}

void E15Attack::Check() const {
    BeamAttack::Check();
    // Lunge divides by attackSpeed.
    if (attackSpeed <= 0)
        throw BadData("attackSpeed must be above 0");
}
