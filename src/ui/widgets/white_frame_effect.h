#pragma once
#include "ui/tween_animation.h"

// Something was won: a white frame flashes around it. See the template ui/white-frame.
class WhiteFrameEffect : public Component {
public:
    TweenAnimation flash;
    FIELDS(Component, flash)

    void Show(Action<> onCompleted = {}) {
        object.SetActive(true);
        flash.Play(std::move(onCompleted));
    }
};
