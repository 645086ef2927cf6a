#include "minibosses/mb09.h"

COMPONENT(MB09ParentBase);
COMPONENT(MB09Move);
COMPONENT(MB09Skill01AttackComponent);

void MB09ParentBase::Launch(MinibossBase& child) {
    ShareStats(child);
    child.Initialize();
}

bool MB09ParentBase::CanMoveToPosition(Vec2 place) const {
    return std::ranges::none_of(children, [&](const Ref<MinibossBase>& child) {
        return Distance(child->transform.Position(), place) < miniumDistance;
    });
}

void MB09Move::StartMoveAppear() {
    MinibossMove::StartMoveAppear();
    curMoveTween.OnKill(this, &EnemyMove::EndMoveAppear);
}

void MB09Move::StartMoveAfterAttack() {
    Ref<MinibossGroup> group = Owner<MinibossBase>().myParent;
    Vec2 place = NextPlace();
    for (int draws = 1; draws < 100 && group && !group->Get<MB09ParentBase>()->CanMoveToPosition(place);
         ++draws)
        place = NextPlace();
    MoveTo(place);
}
