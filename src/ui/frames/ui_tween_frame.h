#pragma once
#include "ui/frames/frame.h"
#include "ui/tween_animation.h"

// A frame that moves in and out, on real time: the game behind it may stand still. Built on the template
// ui/popup or ui/tab-panel it has its animations from there.
class UITweenFrame : public Frame {
public:
    TweenAnimation showAnimation, hideAnimation, pauseAnimation, resumeAnimation;
    // For a tab's panel, which slides in from the side where its tab lies.
    TweenAnimation showLeftToRight, showRightToLeft, hideLeftToRight, hideRightToLeft;
    FIELDS(Frame, showAnimation, hideAnimation, pauseAnimation, resumeAnimation, showLeftToRight,
           showRightToLeft, hideLeftToRight, hideRightToLeft)

    void SetAnimShow(bool leftToRight); // before it is shown
    void SetAnimHide(bool leftToRight);
    bool AtRest() const override;

protected:
    void OnInitialize() override;
    void PlayShow(Action<> onCompleted, bool instant) override;
    void PlayHide(Action<> onCompleted, bool instant) override;
    void PlayPause(Action<> onCompleted, bool instant) override;
    void PlayResume(Action<> onCompleted, bool instant) override;
};
