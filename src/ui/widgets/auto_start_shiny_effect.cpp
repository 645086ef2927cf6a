/*
 * Runs a repeating timer while the component is switched on; each tick starts a tween that takes
 * the picture's shine from 0 to 1.
 */
#include "ui/widgets/auto_start_shiny_effect.h"

COMPONENT(AutoStartShinyEffect);

void AutoStartShinyEffect::Check() const {
    if (!shinyEffect && !Get<Image>())
        throw BadData("it has no Image to shine on");
    if (deltaCall <= 0)
        throw BadData("deltaCall must be above 0");
}

void AutoStartShinyEffect::OnEnable() {
    if (!shinyEffect)
        shinyEffect = Get<Image>();
    shinyEffect->shine = 0;
    curTween_ = Repeat(*this, deltaCall, {this, &AutoStartShinyEffect::Shine}, true);
}

void AutoStartShinyEffect::OnDisable() {
    // A crossing under way is separate from the timer, so both must be killed.
    curTween_.Kill();
    crossing_.Kill();
}

void AutoStartShinyEffect::Shine() {
    crossing_ =
        Tween::Value(*this, 0, 1, duration, [this](float progress) { shinyEffect->shine = progress; });
    crossing_.Ease(Ease::Linear).Unscaled();
}
