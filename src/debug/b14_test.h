#pragma once
#include "bosses/families/b14_child.h"

// Tests parts of the boss B14 in the developers' scene. The key G makes the next shield node attack the ship.
// The key H spawns the boss's gun unit.
class B14Test : public Component {
public:
    std::vector<Ref<B14MiniShieldMove>> e; // the shield nodes; the first press of G switches them on
    Need<B14ChildBase> child;
    int hp = 3000, atk = 100; // hit points and attack of the gun unit and of each shield node
    FIELDS(Component, e, child, hp, atk)

    void OnFrame() override;

private:
    void SendNode(Vec2 target);
    void CallChild() const;
    size_t i_ = 0; // the index of the node that was sent last
};
