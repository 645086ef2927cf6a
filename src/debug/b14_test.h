#pragma once
#include "bosses/families/b14_child.h"

// In the developers' scene. The key G sends one shield node after another through the ship, beginning with the second;
// the key H calls B14's gun unit and lets it fight.
class B14Test : public Component {
public:
    std::vector<Ref<B14MiniShieldMove>> e; // switched off until the first press
    Need<B14ChildBase> child;
    int hp = 3000, atk = 100; // of the unit and of each node
    FIELDS(Component, e, child, hp, atk)

    void OnFrame() override;

private:
    void SendNode(Vec2 target);
    void CallChild() const;
    size_t i_ = 0; // the node that was sent last
};
