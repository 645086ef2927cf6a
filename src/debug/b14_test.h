#pragma once
#include "bosses/families/b14_child.h"

// For the developers' scene. The key G sends one shield node after another through the ship, beginning with
// the second one. The key H spawns B14's gun unit, which then fights.
class B14Test : public Component {
public:
    std::vector<Ref<B14MiniShieldMove>> e; // switched off until the first press
    Need<B14ChildBase> child;
    int hp = 3000, atk = 100; // for the gun unit and for each node
    FIELDS(Component, e, child, hp, atk)

    void OnFrame() override;

private:
    void SendNode(Vec2 target);
    void CallChild() const;
    size_t i_ = 0; // the node that was sent last
};
