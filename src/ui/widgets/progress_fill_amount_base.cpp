/*
 * Moves the fill by a tween that calls Fill with each value, so picture and text change together.
 * The present fill is read back from the picture, which is the only place that stores it.
 */
#include "ui/widgets/progress_fill_amount_base.h"

COMPONENT(ProgressFillAmountBase);

void ProgressFillAmountBase::ForceFillAmountBar(float pct) {
    moving_.Kill();
    Fill(pct);
}

void ProgressFillAmountBase::Fill(float pct) {
    processImage->fillAmount = Clamp01(pct);
    // Cuts off the fraction: 0.999 shows as 99%, so 100% appears only when the bar is full.
    if (processText)
        processText->Set(std::to_string(int(processImage->fillAmount * 100)) + "%");
}

void ProgressFillAmountBase::FillBar(float startPct, float endPct) {
    ForceFillAmountBar(startPct);
    HandleBarChanged(endPct);
}

void ProgressFillAmountBase::HandleBarChanged(float pct) {
    if (!object.Active())
        return;
    moving_.Kill();
    moving_ = Tween::Value(*this, processImage->fillAmount, pct, speed,
                           Action<float>(this, &ProgressFillAmountBase::Fill));
    moving_.SpeedBased().Ease(Ease::Linear).Unscaled().OnComplete(this, &ProgressFillAmountBase::Completed);
}

void ProgressFillAmountBase::ProcessUp() {
    const float start = processImage->fillAmount < 1 ? processImage->fillAmount : 0;
    // The end may pass 1. From 0.8 with 0.4 added it is 1.2: Fill stops the picture at 100%, and
    // Completed runs when the tween itself gets to 1.2.
    FillBar(start, start + Random::Range(0.1f, 0.5f));
}

void ProgressFillAmountBase::ProcessDown() {
    const float start = processImage->fillAmount > 0 ? processImage->fillAmount : 1;
    FillBar(start, start - Random::Range(0.1f, 0.5f));
}

void ProgressFillAmountBase::Completed() { std::exchange(onComplete_, {})(); }
