#pragma once
// MB09, the helms: two ship's wheels that fight as a group. They keep their distance from each other, and
// fire rings of bullets. Each has a PhasedShield.
#include "minibosses/mb07.h"
#include "minibosses/miniboss_group.h"
#include "minibosses/miniboss_move.h"

// The parent of the two wheels. It gives them its own attack, which grows with the difficulty.
class MB09ParentBase : public MinibossGroup {
public:
    FIELDS(MinibossGroup)

private:
    // Any position is good, because each wheel first moves to a random place at the border.
    Vec2 SpawnPosition() const override { return transform.Position(); }
    void Launch(MinibossBase& child) override;
};

class MB09Move : public MinibossMove {
public:
    FIELDS(MinibossMove)
    void StartMoveAppear() override; // a knockback ends this flight at once
};

// Fires the same rings as MB07, while the miniboss faces down.
class MB09Skill01AttackComponent : public MB07Skill01AttackComponent {
public:
    FIELDS(MB07Skill01AttackComponent)
    void Updating() override { Move().LookDirection(-GamePlayHelper::kAlmostDown); }
};
