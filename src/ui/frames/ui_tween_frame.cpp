/*
 * Plays the opening, closing, pausing and resuming of a frame as tween animations. Show, Hide,
 * Pause and Resume of Frame call the Play functions here, which settle interrupted animations and
 * then start their own. SetAnimShow and SetAnimHide replace the animation that later calls of Show
 * or Hide play.
 */
#include "ui/frames/ui_tween_frame.h"

COMPONENT(UITweenFrame);

// The animations keep their speed while the game's time is slowed or stopped.
void UITweenFrame::OnInitialize() {
    for (TweenAnimation* animation : {&showAnimation, &hideAnimation, &pauseAnimation, &resumeAnimation,
                                      &showLeftToRight, &showRightToLeft, &hideLeftToRight, &hideRightToLeft})
        for (TweenTransition& transition : animation->transitions)
            transition.ignoreTimeScale = true;
}

static void Choose(TweenAnimation& animation, const TweenAnimation& way) {
    // A direction without an animation leaves the current one in place.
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

static void Play(TweenAnimation& animation, Action<> onCompleted, bool instant, bool restart = true) {
    animation.Play(std::move(onCompleted), restart);
    if (instant)
        animation.Stop(true);
}

// Each of these functions first resets or ends the animations that it interrupts. Otherwise the frame
// could stay half visible.
void UITweenFrame::PlayShow(Action<> onCompleted, bool instant) {
    hideAnimation.ResetState();
    pauseAnimation.ResetState();
    ComeIntoView();
    Play(showAnimation, std::move(onCompleted), instant);
}

// If the frame is still opening or already closing, it closes from where it is. Otherwise it would be fully
// visible for a moment.
void UITweenFrame::PlayHide(Action<> onCompleted, bool instant) {
    // This is read before the calls below, because Playing() would be false once Stop has ended
    // the opening. A moving frame gets restart = false.
    const bool isMoving = showAnimation.Playing() || hideAnimation.Playing();
    showAnimation.Stop();
    resumeAnimation.Finish();
    Play(hideAnimation,
         Action<>(this,
                  [this, onCompleted] {
                      // The frame stays switched on until the closing ends, and is off before the
                      // caller's action runs.
                      object.SetActive(false);
                      onCompleted();
                  }),
         instant, !isMoving);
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
