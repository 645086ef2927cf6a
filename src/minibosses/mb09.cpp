/*
 * Prepares the wheels for launch, and ends a wheel's appearance when its flight tween is killed.
 */
#include "minibosses/mb09.h"

COMPONENT(MB09ParentBase);
COMPONENT(MB09Move);
COMPONENT(MB09Skill01AttackComponent);

void MB09ParentBase::Launch(MinibossBase& child) {
    ShareStats(child);
    child.Initialize();
}

void MB09Move::StartMoveAppear() {
    MinibossMove::StartMoveAppear();
    // Follows the inherited call, so that the handler sits on this flight's tween.
    curMoveTween.OnKill(this, &EnemyMove::EndMoveAppear);
}
