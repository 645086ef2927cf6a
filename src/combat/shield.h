#pragma once
#include "ui/tween_animation.h"

// A base for shields: a collider, and animations and effects for turning on and off. All are optional.
class Shield : public Component {
public:
    Ref<Collider> shieldCollider;
    TweenAnimation showAnimation, hideAnimation;
    Ref<Particles> showEffect, hideEffect;
    FIELDS(Component, shieldCollider, showAnimation, hideAnimation, showEffect, hideEffect)

    virtual void TurnOn();
    virtual void TurnOff();
};
