#pragma once
#include "foundation/prelude.h"

// Makes a band of light cross a picture again and again, also while the game is paused.
class AutoStartShinyEffect : public Component {
public:
    Ref<Image> shinyEffect; // if it isn't set: the picture of its own object
    float duration = 0.6f;  // seconds of one crossing
    float deltaCall = 3;    // seconds from one crossing to the next
    FIELDS(Component, shinyEffect, duration, deltaCall)

    void Check() const override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void Shine();
    Tween curTween_, crossing_;
};
