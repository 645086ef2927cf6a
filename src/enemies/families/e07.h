#pragma once
#include "combat/bullets/explosioner.h"
#include "enemies/families/e02.h"

// E07, the kamikaze: aims and dashes like E02, but stops where the ship was. There it explodes when its fuse
// has burnt down. It also explodes when it is shot down.
class E07Attack : public E02Attack {
public:
    float delayAttackBoomTime = 0.8f; // seconds that the fuse burns
    Need<Explosioner> boomTemplate;
    float boomRadius = 3;
    // The blast's damage as a factor on its attack, rounded down to a whole number.
    float boomDamagePercent = 2;
    Need<Object> reach; // shows how far the blast will reach
    // An optional ring that grows from its body, `numberAttack` times in a row.
    Ref<Transform> circleAttack;
    std::vector<Ref<Sprite>> circleSprites;
    int numberAttack = 1;
    float maxRadius = 3, radiateDuration = 0.5f;
    RangeFloatValue fadeRangeValue{1, 0}; // the ring's alpha when it is smallest, and when it is largest
    FIELDS(E02Attack, delayAttackBoomTime, boomTemplate, boomRadius, boomDamagePercent, reach, circleAttack,
           circleSprites, numberAttack, maxRadius, radiateDuration, fadeRangeValue)

    const StateGraph& States() const override;
    void Dash();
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

    void StartMoveAppear() override; // flies in upright, without turning along its path
    void DashTo(Vec2 target, Action<> onArrived);
};
