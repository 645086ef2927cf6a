/*
 * Starts the flight after an attack, and makes random places keep the spacing that the miniboss's
 * group asks for.
 */
#include "minibosses/miniboss_move.h"
#include "minibosses/miniboss_group.h"

COMPONENT(MinibossMove);

void MinibossMove::StartMoveAfterAttack() {
    FlyTo(NextPlace(), moveRandomPointMovePathValue, moveSpeed)
        .SpeedBased()
        .By(moveCurve)
        .OnKill(this, &EnemyMove::EndMoveAppear);
}

Vec2 MinibossMove::GetRandomInArea(const Area& area) const {
    Ref<MinibossGroup> group = Owner<MinibossBase>().myParent;
    Vec2 place = GuardianMove::GetRandomInArea(area);
    // After 100 draws the last place is taken even if it is too near, so a crowded area can't hang
    // the game.
    for (int draws = 1; draws < 100 && group && !group->CanMoveToPosition(place); ++draws)
        place = GuardianMove::GetRandomInArea(area);
    return place;
}
