#pragma once
#include "ui/tween_animation.h"

// What every shield has in common: a collider, and how it comes and goes. Each part may be missing.
class Shield : public Component {
public:
    Ref<Collider> shieldCollider;
    TweenAnimation showAnimation, hideAnimation;
    Ref<Particles> showEffect, hideEffect;
    FIELDS(Component, shieldCollider, showAnimation, hideAnimation, showEffect, hideEffect)

    virtual void TurnOn();
    virtual void TurnOff();
};
