#pragma once
#include "combat/bullets/explosioner.h"
#include "combat/bullets/rotate_bullets.h"

// A bomb. It flies to a place and explodes there after a delay. When it hits a target, it explodes at once.
class BoomFrontBullet : public RotateFrontBullet {
public:
    Need<Explosioner> explosioner;
    Need<Object> reach; // shows the blast radius once the bomb has arrived
    FIELDS(RotateFrontBullet, explosioner, reach)

    BoomFrontBullet& SetTarget(Vec2 target);
    BoomFrontBullet& SetBoomRadius(float radius);
    // `onMoveComplete` is called on arrival, and the bomb explodes `delayAttack` seconds later.
    BoomFrontBullet& SetMoveComplete(Action<> onMoveComplete, float delayAttack);
    void WarningEffect(); // makes the bomb blink red until it explodes
    // Flies to the place `target`, blinks there for `warningTime` seconds and explodes.
    void Throw(Vec2 target, float speed, float boomRadius, float warningTime, float acceleration = 0);

    void Initalize() override;
    void OnStep() override;
    void Hit(Collider& other) override;

private:
    void Explode();
    Vec2 target_;
    float radius_ = 1, delayAttack_ = 0;
    Action<> onMoveComplete_;
    bool attacking_ = false;
    Tween warning_;
};
