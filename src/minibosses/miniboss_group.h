#pragma once
#include "minibosses/miniboss_base.h"

// The parent of several minibosses that fight as one. It can't be seen or hurt. Its health bar shows the sum
// of its children's hit points, and the player gets its reward when the last child is dead.
class MinibossGroup : public MinibossBase {
public:
    Need<MinibossBase> eChild;
    float miniumDistance = 0; // the children fly to places that are at least this far apart
    FIELDS(MinibossBase, eChild, miniumDistance)

    void AddChild(MinibossBase& child); // to be called before the child's Initialize
    // False if a child has flown to a place nearer to `place` than miniumDistance, or is on its way there.
    bool CanMoveToPosition(Vec2 place) const;

    void PreloadIngame() override;
    void Spawn() override;
    bool IsDie() const override;
    void SelfDestruction() override; // also removes the children

protected:
    const StateGraph& States() const override;
    virtual Vec2 SpawnPosition() const = 0;
    virtual void Launch(MinibossBase& child) = 0; // sets the child's stats and initialises it
    // Gives the child the parent's attack, and an equal share of the parent's hit points.
    void ShareStats(MinibossBase& child) const;

    int count = 2;
    std::vector<Ref<MinibossBase>> children; // dead ones stay in the list

private:
    void UpdateHealth();
};
