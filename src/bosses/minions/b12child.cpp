/*
 * Moves and resizes the small bodies of B12 and keeps the trail's width in step with their size.
 * Flight and shrinking are separate tweens, so a body can shrink while it flies, and a new start
 * replaces only the tween of its own sort.
 */
#include "bosses/minions/b12child.h"
#include "enemies/enemy_states.h"

COMPONENT(B12ChildBase);
COMPONENT(B12ChildAttack);
COMPONENT(B12ChildMove);
COMPONENT(B12ChildHitbox);

const StateGraph& B12ChildBase::States() const { return StatesOf<EnemyStates>(); }

void B12ChildBase::ChangeStatWithEventValue(float atkPercent, float hpPercent, float size) {
    EnemyBase::ChangeStatWithEventValue(atkPercent, hpPercent, size);
    Get<B12ChildMove>()->SetSizeTrail(size);
}

void B12ChildMove::StartMove(Vec2 target, float timeMove, Action<> onComplete) {
    curMoveTween.Kill();
    curMoveTween =
        Tween::Position(transform, target, timeMove).Ease(Ease::Linear).OnComplete(std::move(onComplete));
}

void B12ChildMove::Shrink(float seconds, Action<> onComplete) {
    shrinking_.Kill();
    shrinking_ = Tween::Value(*this, transform.Scale().x, 0, seconds, {this, &B12ChildMove::SetSize})
                     .Ease(Ease::Linear)
                     .OnComplete(std::move(onComplete));
}

void B12ChildMove::SetSize(float size) {
    transform.SetLocalScale(size);
    SetSizeTrail(size);
}

void B12ChildMove::SetSizeTrail(float sizePercent) {
    if (!moveTrail)
        return;
    // Reads the template's width once, before the first change. Later sizes are factors on that
    // width and don't pile up: at width 0.4, setting 0.5 twice gives 0.2 both times.
    if (sizeTrail_ < 0)
        sizeTrail_ = moveTrail->widthMultiplier;
    moveTrail->widthMultiplier = sizeTrail_ * sizePercent;
}
