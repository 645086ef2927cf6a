#pragma once
#include "combat/bullets/explosioner.h"
#include "combat/bullets/rotate_bullets.h"

// A bomb: flies to a place, ticks and blows up there, or at once on whoever touches it.
class BoomFrontBullet : public RotateFrontBullet {
public:
    Need<Explosioner> explosioner;
    Need<Object> reach; // shows the blast radius once the bomb has arrived
    FIELDS(RotateFrontBullet, explosioner, reach)

    BoomFrontBullet& SetTarget(Vec2 target);
    BoomFrontBullet& SetBoomRadius(float radius);
    // The action runs on arrival, and the bomb explodes `delayAttack` seconds later.
    BoomFrontBullet& SetMoveComplete(Action<> onMoveComplete, float delayAttack);
    void WarningEffect(); // glows and fades until it blows up
    // Flies to the target, glows there for `warningTime` seconds and explodes.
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
