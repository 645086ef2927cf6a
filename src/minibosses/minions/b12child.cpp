/*
 * Moves a splinter to its target in a straight line at constant speed, dropping any flight still
 * under way.
 */
#include "minibosses/minions/b12child.h"

COMPONENT(B12ChildAttack);
COMPONENT(B12ChildMove);
COMPONENT(B12ChildHitbox);

void B12ChildMove::StartMove(Vec2 target, float timeMove, Action<> onComplete) {
    curMoveTween.Kill();
    curMoveTween =
        Tween::Position(transform, target, timeMove).Ease(Ease::Linear).OnComplete(std::move(onComplete));
}
