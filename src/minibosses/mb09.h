#pragma once
// MB09, the helms: two wheels that keep apart and fire rings. Each has a phased shield.
#include "minibosses/mb07.h"
#include "minibosses/miniboss_group.h"
#include "minibosses/miniboss_move.h"

// The helms take the parent's attack: they come at every difficulty, and no fixed attack suits them all.
class MB09ParentBase : public MinibossGroup {
public:
    float miniumDistance = 4;
    FIELDS(MinibossGroup, miniumDistance)

    bool CanMoveToPosition(Vec2 place) const; // no child is nearer to it than miniumDistance

private:
    // Any place will do: each helm then picks its own border point.
    Vec2 SpawnPosition() const override { return transform.Position(); }
    void Launch(MinibossBase& child) override;
};

class MB09Move : public MinibossMove {
public:
    FIELDS(MinibossMove)
    void StartMoveAppear() override;      // a knockback ends the entrance at once
    void StartMoveAfterAttack() override; // to a place away from both helms
};

// The lion's rings, fired while the helm faces down.
class MB09Skill01AttackComponent : public MB07Skill01AttackComponent {
public:
    FIELDS(MB07Skill01AttackComponent)
    void Updating() override { Move().LookDirection(-GamePlayHelper::kAlmostDown); }
};
