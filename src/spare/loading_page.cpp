/*
 * Fades an overlay in and out in one routine and calls back at both ends. A new Show stops the
 * routine before it, whose outstanding callbacks then don't run.
 */
#include "spare/loading_page.h"

COMPONENT(LoadingPage);

void LoadingPage::Show(Action<> onCovered, Action<> onGone) {
    StopRoutines();
    StartRoutine(Cover(std::move(onCovered), std::move(onGone)));
}

Routine LoadingPage::Cover(Action<> onCovered, Action<> onGone) {
    // onCovered comes after 0.2 seconds, onGone after 0.2 + 2 + 0.2 = 2.4 seconds.
    constexpr float kFade = 0.2f, kStay = 2;
    group->object.SetActive(true);
    group->alpha = 0;
    Tween::Fade(*group, 1, kFade);
    co_await Seconds(kFade);
    onCovered();
    co_await Seconds(kStay);
    Tween::Fade(*group, 0, kFade);
    co_await Seconds(kFade);
    group->object.SetActive(false);
    onGone();
}
