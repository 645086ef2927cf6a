#pragma once
#include "combat/bullets/explosioner.h"
#include "enemies/families/e02.h"

// E07, the kamikaze: aims and dashes like E02, but to where the ship was. There its fuse burns down. Whoever shoots it
// sets it off, too.
class E07Attack : public E02Attack {
public:
    float delayAttackBoomTime = 0.8f; // of the fuse
    Template<Explosioner> boomTemplate;
    float boomRadius = 3;
    float boomDamagePercent = 2; // whole times its attack
    Ref<Object> reach;           // shows how far it will hurt
    FIELDS(E02Attack, delayAttackBoomTime, boomTemplate, boomRadius, boomDamagePercent, reach)

    const StateGraph& States() const override;
    void Dash();

    void PreloadIngame() override { RegisterPool(boomTemplate, 2); }
    void Initialize() override;

private:
    Routine Fuse();
    void AttackBoom();
    RoutineRef fuse_;
};

class E07Move : public E02Move {
public:
    Curve attackCurve;
    FIELDS(E02Move, attackCurve)

    void DashTo(Vec2 target, Action<> onArrived);
};
