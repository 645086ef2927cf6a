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
        return Distance(child->enemyMove->targetMovePoint, place) < miniumDistance;
    });
}

void MB09Move::StartMoveAppear() {
    MinibossMove::StartMoveAppear();
    curMoveTween.OnKill(this, &EnemyMove::EndMoveAppear);
}

Vec2 MB09Move::GetRandomInArea(const Area& area) const {
    Ref<MinibossGroup> group = Owner<MinibossBase>().myParent;
    Vec2 place = MinibossMove::GetRandomInArea(area);
    for (int draws = 1; draws < 100 && group && !group->Get<MB09ParentBase>()->CanMoveToPosition(place);
         ++draws)
        place = MinibossMove::GetRandomInArea(area);
    return place;
}
