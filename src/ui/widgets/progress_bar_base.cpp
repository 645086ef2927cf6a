/*
 * Sets the real bar at once and lets a tween pull the slow bar after it. `shown_` holds the value
 * of the slow bar, so a change in mid-move continues from there.
 */
#include "ui/widgets/progress_bar_base.h"

COMPONENT(ProgressBarBase);

void ProgressBarBase::Fill(const Ref<Image>& image, float pct) {
    if (fillMode) {
        image->fillAmount = Clamp01(pct);
        return;
    }
    // Measured before this bar is first resized, because later its width would be that of a partly
    // filled bar.
    if (!maxWidth)
        maxWidth = imgCurrentValueLerp->Get<Rect>()->Width();
    image->Get<Rect>()->SetWidth(maxWidth * pct);
}

void ProgressBarBase::Follow(float pct) {
    shown_ = pct;
    Fill(imgCurrentValueLerp, pct);
}

void ProgressBarBase::ForceFillBar(float pct) {
    moving_.Kill();
    Follow(pct);
    Fill(imgCurrentValueReal, pct);
}

void ProgressBarBase::HandleBarChanged(float pct) {
    if (!object.Active())
        return ForceFillBar(pct);
    Fill(imgCurrentValueReal, pct);
    moving_.Kill();
    moving_ = Tween::Value(*this, shown_, pct, updateSpeedSecondRange.GetRatioValue(std::abs(pct - shown_)),
                           Action<float>(this, &ProgressBarBase::Follow));
    moving_.SpeedBased().Ease(Ease::Linear).OnComplete(this, &ProgressBarBase::Completed);
}

void ProgressBarBase::ChangeMaxWidth(float modifier, bool reset) {
    maxWidth = reset ? modifier : maxWidth + modifier;
}

// Empties the field before the call, so an action that adds another one doesn't lose it.
void ProgressBarBase::Completed() { std::exchange(onComplete_, {})(); }
