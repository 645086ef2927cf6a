#pragma once
#include "combat/bullets/explosioner.h"
#include "enemies/families/e02.h"

// E07, the kamikaze: rushes to the ship's place and explodes there after a short time. It also explodes when
// it is shot down.
class E07Attack : public E02Attack {
public:
    float delayAttackBoomTime = 0.8f; // seconds between the rush and the explosion
    Need<Explosioner> boomTemplate;
    float boomRadius = 3;
    // The explosion's damage, as a multiple of the enemy's attack. 2.5 counts as 2.
    float boomDamagePercent = 2;
    Need<Object> reach; // shows how far the explosion will reach
    // Not used yet: a ring around the enemy. It grows from 0 to `maxRadius`, `numberAttack` times.
    Ref<Transform> circleAttack;
    std::vector<Ref<Sprite>> circleSprites;
    int numberAttack = 1;
    float maxRadius = 3, radiateDuration = 0.5f;
    RangeFloatValue fadeRangeValue{1, 0}; // opacity of the smallest ring, and of the largest ring
    FIELDS(E02Attack, delayAttackBoomTime, boomTemplate, boomRadius, boomDamagePercent, reach, circleAttack,
           circleSprites, numberAttack, maxRadius, radiateDuration, fadeRangeValue)

    const StateGraph& States() const override;
    void Rush();
    void StartRadiateCircle() { StartRoutine(RadiatingCircle()); }

    void PreloadIngame() override { RegisterPool(boomTemplate, 2); }
    void Initialize() override;

private:
    Routine Fuse();
    Routine RadiatingCircle();
    void AttackBoom();
    RoutineRef fuse_;
};

class E07Move : public E02Move {
public:
    Curve attackCurve;
    FIELDS(E02Move, attackCurve)

    void StartMoveAppear() override; // flies in without turning
    void RushTo(Vec2 target, Action<> onArrived);
};
