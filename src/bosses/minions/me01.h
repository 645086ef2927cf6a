#pragma once
#include "bosses/minions/boss_minion.h"
#include "enemies/enemy_hitbox.h"

// ME01: flies from one upper corner down to the middle and up to the other corner. Meanwhile it sends out
// circles that grow.
class ME01Base : public BossMinion {
public:
    FIELDS(BossMinion)
    void Spawn() override;
    bool IsPlaced() const override { return true; }

protected:
    const StateGraph& States() const override;
};

// A growing circle. Only its line hurts; inside the circle the ship is safe.
class ME01Circle : public Component {
public:
    std::vector<Ref<Sprite>> circleSprites; // the circle's pictures, smallest first; one is shown
    std::vector<float> sizes;               // for each picture, the largest radius at which it is shown
    RangeFloatValue fadeRangeValue{1, 0.9f};
    FIELDS(Component, circleSprites, sizes, fadeRangeValue)

    void Grow(float radius, float share);
};

class ME01AttackComponent : public Skill {
public:
    Area topLeftArea{{0.3f, 0.85f}, {0.12f, 0.7f}}, topRightArea{{0.88f, 0.85f}, {0.7f, 0.7f}},
        midArea{{0.65f, 0.5f}, {0.35f, 0.35f}};
    float moveDuration = 6;
    Ease moveEase = Ease::InOutSine;
    Need<ME01Circle> circleAttack;
    float maxRadius = 6, radiateDuration = 1, deltaAttack = 0.5f;
    FIELDS(Skill, topLeftArea, topRightArea, midArea, moveDuration, moveEase, circleAttack, maxRadius,
           radiateDuration, deltaAttack)

    Vec2 GetPointSpawn(); // chooses a new random path and returns its start
    void StopAttack() override;

private:
    Routine Steps() override;
    Routine RadiateCircles();
    Vec2 pathMove_[3];
};
