#pragma once
// MB09, the helms: two wheels that stay apart from each other and fire rings of bullets. Each has a
// PhasedShield.
#include "minibosses/mb07.h"
#include "minibosses/miniboss_group.h"
#include "minibosses/miniboss_move.h"

// The helms have the parent's attack, because no fixed attack suits every difficulty.
class MB09ParentBase : public MinibossGroup {
public:
    float miniumDistance = 4;
    FIELDS(MinibossGroup, miniumDistance)

    bool CanMoveToPosition(Vec2 place) const; // no helm is nearer to the place than miniumDistance

private:
    // The place doesn't matter, because each helm moves to a random place at the border first.
    Vec2 SpawnPosition() const override { return transform.Position(); }
    void Launch(MinibossBase& child) override;
};

class MB09Move : public MinibossMove {
public:
    FIELDS(MinibossMove)
    void StartMoveAppear() override;      // a knockback ends this flight at once
    void StartMoveAfterAttack() override; // flies to a place that is far enough from both helms
};

// Fires the rings of MB07, the lion, while the helm faces down.
class MB09Skill01AttackComponent : public MB07Skill01AttackComponent {
public:
    FIELDS(MB07Skill01AttackComponent)
    void Updating() override { Move().LookDirection(-GamePlayHelper::kAlmostDown); }
};
