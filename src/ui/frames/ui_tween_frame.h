#pragma once
#include "ui/frames/frame.h"
#include "ui/tween_animation.h"

// A frame that opens and closes with an animation. It uses real time, because the game behind it may be
// paused. The templates ui/popup and ui/tab-panel have the animations.
class UITweenFrame : public Frame {
public:
    TweenAnimation showAnimation, hideAnimation, pauseAnimation, resumeAnimation;
    // For the panel of a tab, which slides in from the side on which its tab is.
    TweenAnimation showLeftToRight, showRightToLeft, hideLeftToRight, hideRightToLeft;
    FIELDS(Frame, showAnimation, hideAnimation, pauseAnimation, resumeAnimation, showLeftToRight,
           showRightToLeft, hideLeftToRight, hideRightToLeft)

    void SetAnimShow(bool leftToRight); // call it before Show
    void SetAnimHide(bool leftToRight);
    bool AtRest() const override;

protected:
    void OnInitialize() override;
    void PlayShow(Action<> onCompleted, bool instant) override;
    void PlayHide(Action<> onCompleted, bool instant) override;
    void PlayPause(Action<> onCompleted, bool instant) override;
    void PlayResume(Action<> onCompleted, bool instant) override;
};
