/*
 * Moves an enemy that doesn't attack, and spawns its children when it dies. The state Move starts
 * the routine Wander, which flies to an entry point and then repeats three steps: wait for the
 * flight to end, turn to the next place, and fly there. The turn happens between flights, so the
 * enemy stands still during it.
 */
#include "enemies/families/e12.h"
#include "foundation/countdowner.h"

COMPONENT(E12Attack);
COMPONENT(E12Move);

const StateGraph& E12Attack::States() const {
    struct E12States : StateGraph {
        E12States() {
            Any().To("Dead", &EnemyBase::IsDie);
            In("Start").Start(&EnemyBase::Spawn).To("Move", &EnemyMove::CanMoveAppear);
            // Has no way out of its own: Wander loops without end, and the enemy leaves this state
            // by dying.
            In("Move").Start(&EnemyMove::StartMoveAppear);
            In("Dead").Start(&E12Attack::SpawnChild, &EnemyBase::Die);
        }
    };
    return StatesOf<E12States>();
}

void E12Attack::SpawnChild() {
    for (int i = 0; i < childCount; ++i)
        if (Ref<EnemyBase> child =
                GameLoader::Instance()->SpawnEnemy<EnemyBase>(childTemplate, transform.Position())) {
            child->enemyStat->maxHP.SetBaseValue(childHP);
            child->enemyStat->atk.SetBaseValue(childDamage);
            child->Initialize();
        }
}

Routine E12Move::Wander() {
    Vec2 entry = GetRandomInArea(appearArea);
    co_await TurnTo(entry);
    // Ends an older flight first, so that two tweens don't pull at the same position.
    curMoveTween.Kill();
    // With SpeedBased, appearMoveSpeed is read as a speed and not as seconds.
    curMoveTween = Tween::Position(transform, entry, appearMoveSpeed).SpeedBased().Ease(Ease::Linear);
    for (;;) {
        while (curMoveTween.Active())
            co_await NextFrame();
        Vec2 next = Next();
        co_await TurnTo(next);
        StartMoveFront(next, Random::Range(minTimeMove, maxTimeMove), moveCurve);
    }
}

// Turns toward `target` before the flight, so that the player sees where the enemy will go.
Routine E12Move::TurnTo(Vec2 target) {
    Countdowner left;
    for (left.StartCountdown(timeDelay); left.IsCountdowning(); left.Countdowning()) {
        LookTarget(target, true);
        co_await NextFrame();
    }
}

Vec2 E12Move::Next() const {
    Vec2 next = GetRandomInArea(moveArea);
    // Draws again at most 10 times. The eleventh place is taken even if it is nearer than
    // distanceMin, so a small moveArea can't hang the loop.
    for (int redraws = 0; redraws < 10 && Distance(next, transform.Position()) < distanceMin; ++redraws)
        next = GetRandomInArea(moveArea);
    return next;
}
