#pragma once
#include "ui/tween_animation.h"

// Flashes a white frame around something that the player has won. See the template ui/white-frame.
class WhiteFrameEffect : public Component {
public:
    TweenAnimation flash;
    FIELDS(Component, flash)

    void Show(Action<> onCompleted = {}) {
        object.SetActive(true);
        flash.Play(std::move(onCompleted));
    }
};
