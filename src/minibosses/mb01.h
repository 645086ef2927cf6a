#pragma once
// MB01, the twins: they fly about and hurt the ship by touch. When a twin dies, it splits into halves, which
// fly on. The run's difficulty doesn't change their strength, so they belong in an early wave.
#include "foundation/countdowner.h"
#include "minibosses/miniboss_group.h"
#include "minibosses/miniboss_move.h"

class MB01ParentBase : public MinibossGroup {
public:
    int childHP = 600; // hit points of each twin; the twin's template sets its attack
    FIELDS(MinibossGroup, count, childHP)

private:
    Vec2 SpawnPosition() const override;
    void Launch(MinibossBase& child) override;
};

class MB01Base : public MinibossBase {
public:
    Template<MinibossBase> mbChild; // the template of the halves; if empty, the twin doesn't split
    int childCount = 2, childHP = 1100, childDamage = 80;
    FIELDS(MinibossBase, mbChild, childCount, childHP, childDamage)

    void PreloadIngame() override;
    void Die() override;

private:
    const StateGraph& States() const override;
    void SpawnChild();
};

// Moves a twin or one of its halves. If this miniboss has left the field, it is sent to a new place inside,
// at most once a second.
class MB01Move : public MinibossMove {
public:
    FIELDS(MinibossMove)
    void Initialize() override { untilRecovery_ = {}; }
    void Updating() override;

private:
    Countdowner untilRecovery_;
};
