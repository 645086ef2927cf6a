#pragma once
// The move of traps and chests: a straight line through a random point of the field and out on the other side.
#include "combat/object_base.h"
#include "combat/play_field.h"

class TrapWarning;

class CrossingMove : public ObjectMove {
public:
    float moveSpeed = 5;
    Area appearArea{{0.85f, 0.8f}, {0.15f, 0.3f}}; // in view coordinates: where that point lies
    bool looksAhead = true;                        // its up axis points along its flight
    Ref<TrapWarning> warningObj;                   // without one it comes unannounced
    FIELDS(ObjectMove, moveSpeed, appearArea, looksAhead, warningObj)

    void StartMoveAppear();
    void Fly(Vec2 direction, float speed);
    void MoveDirect();
    bool HasOutBorder() const override; // it has been inside and has left again

    void Initialize() override;
    void Updating() override;

private:
    Vec2 direction_;
    float currentMoveSpeed_ = 0;
    bool hasInBound_ = false;
};
