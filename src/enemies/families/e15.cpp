#include "enemies/families/e15.h"
#include "enemies/enemy_effect.h"
#include "enemies/enemy_move.h"

COMPONENT(E15Attack);

Routine E15Attack::Lunge() {
    phase = Aims;
    Ref<EnemyEffect> effect = Get<EnemyEffect>();
    Vec2 above = TargetPlace() + Vec2{Random::Range(-1.0f, 1.0f), float(bulletLength)};
    effect->Stretch(true);
    Owner<EnemyBase>().enemyMove->curMoveTween =
        Tween::Position(transform, above, 5 / attackSpeed).By(attackMoveCurve);
    co_await Seconds(5 / attackSpeed);
    effect->Stretch(false);
    co_await Warn();

    StartBeams();
    for (const Ref<Laser>& laser : lasers)
        laser->Beaming(true);
    co_await Seconds(shotDuration); // its line stays, but hurts nobody
    EndAttack();
}
