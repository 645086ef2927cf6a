#include "ui_tween_frame.h"

COMPONENT(UITweenFrame);

void UITweenFrame::OnInitialize() {
    for (TweenAnimation* animation : {&showAnimation, &hideAnimation, &pauseAnimation, &resumeAnimation,
                                      &showLeftToRight, &showRightToLeft, &hideLeftToRight, &hideRightToLeft})
        for (TweenTransition& transition : animation->transitions)
            transition.ignoreTimeScale = true;
}

void UITweenFrame::SetAnimShow(bool leftToRight) {
    if (const TweenAnimation& way = leftToRight ? showLeftToRight : showRightToLeft)
        showAnimation = way;
}

void UITweenFrame::SetAnimHide(bool leftToRight) {
    if (const TweenAnimation& way = leftToRight ? hideLeftToRight : hideRightToLeft)
        hideAnimation = way;
}

bool UITweenFrame::AtRest() const {
    return !showAnimation.Playing() && !hideAnimation.Playing() && !pauseAnimation.Playing() &&
           !resumeAnimation.Playing();
}

static void Play(TweenAnimation& animation, Action<> onCompleted, bool instant) {
    if (instant)
        onCompleted();
    else
        animation.Play(std::move(onCompleted));
}

void UITweenFrame::PlayShow(Action<> onCompleted, bool instant) {
    hideAnimation.ResetState();
    pauseAnimation.ResetState();
    object.SetActive(true);
    Play(showAnimation, std::move(onCompleted), instant);
}

void UITweenFrame::PlayHide(Action<> onCompleted, bool instant) {
    showAnimation.ResetState();
    resumeAnimation.ResetState();
    Play(hideAnimation,
         Action<>(this,
                  [this, onCompleted] {
                      object.SetActive(false);
                      onCompleted();
                  }),
         instant);
}

void UITweenFrame::PlayPause(Action<> onCompleted, bool instant) {
    showAnimation.ResetState();
    resumeAnimation.ResetState();
    Play(pauseAnimation, std::move(onCompleted), instant);
}

void UITweenFrame::PlayResume(Action<> onCompleted, bool instant) {
    hideAnimation.ResetState();
    pauseAnimation.ResetState();
    Play(resumeAnimation, std::move(onCompleted), instant);
}
