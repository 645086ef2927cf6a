#include "ui/frames/ui_tween_frame.h"

COMPONENT(UITweenFrame);

void UITweenFrame::OnInitialize() {
    for (TweenAnimation* animation : {&showAnimation, &hideAnimation, &pauseAnimation, &resumeAnimation,
                                      &showLeftToRight, &showRightToLeft, &hideLeftToRight, &hideRightToLeft})
        for (TweenTransition& transition : animation->transitions)
            transition.ignoreTimeScale = true;
}

static void Choose(TweenAnimation& animation, const TweenAnimation& way) {
    if (!way)
        return;
    animation.Finish();
    animation = way;
}

void UITweenFrame::SetAnimShow(bool leftToRight) {
    Choose(showAnimation, leftToRight ? showLeftToRight : showRightToLeft);
}

void UITweenFrame::SetAnimHide(bool leftToRight) {
    Choose(hideAnimation, leftToRight ? hideLeftToRight : hideRightToLeft);
}

bool UITweenFrame::AtRest() const {
    return Frame::AtRest() && !showAnimation.Playing() && !hideAnimation.Playing() &&
           !pauseAnimation.Playing() && !resumeAnimation.Playing();
}

static void Play(TweenAnimation& animation, Action<> onCompleted, bool instant) {
    animation.Play(std::move(onCompleted));
    if (instant)
        animation.Stop(true);
}

// Each of these functions first resets or finishes the animations that it interrupts. Otherwise the frame
// could stay half visible.
void UITweenFrame::PlayShow(Action<> onCompleted, bool instant) {
    hideAnimation.ResetState();
    pauseAnimation.ResetState();
    ComeIntoView();
    Play(showAnimation, std::move(onCompleted), instant);
}

void UITweenFrame::PlayHide(Action<> onCompleted, bool instant) {
    showAnimation.Finish();
    resumeAnimation.Finish();
    Play(hideAnimation,
         Action<>(this,
                  [this, onCompleted] {
                      object.SetActive(false);
                      onCompleted();
                  }),
         instant);
}

void UITweenFrame::PlayPause(Action<> onCompleted, bool instant) {
    showAnimation.Finish();
    resumeAnimation.Finish();
    Play(pauseAnimation, std::move(onCompleted), instant);
}

void UITweenFrame::PlayResume(Action<> onCompleted, bool instant) {
    hideAnimation.ResetState();
    pauseAnimation.ResetState();
    Play(resumeAnimation, std::move(onCompleted), instant);
}
