#pragma once
#include "minibosses/miniboss_base.h"

// Stands for several minibosses that fight as one: it can't be seen or hurt, its bar shows what all of them have left,
// and it leaves its reward when the last one is dead.
class MinibossGroup : public MinibossBase {
public:
    Template<MinibossBase> eChild;
    int count = 2;
    int childHP = 0;          // of each, whatever the difficulty; 0: an equal share of its own
    float miniumDistance = 4; // between any two
    FIELDS(MinibossBase, eChild, count, childHP, miniumDistance)

    void AddChild(MinibossBase& child);       // not initialised yet
    bool CanMoveToPosition(Vec2 place) const; // nobody is there or on the way there

    void PreloadIngame() override;
    void Spawn() override;
    bool IsDie() const override;

protected:
    const StateGraph& States() const override;

private:
    void UpdateHealth();
    std::vector<Ref<MinibossBase>> children_; // also dead ones
};
