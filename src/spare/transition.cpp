/*
 * Fades a coloured image in, calls onEntered, fades it out and calls onExited. The instance is
 * copied from its template on demand, and transitionRunning_ keeps a second transition from
 * starting before the first is over.
 */
#include "spare/transition.h"

COMPONENT(Transition);

Ref<Transition> Transition::Instance() {
    if (!Initialized())
        Copy(*LoadTemplate("ui/transition"));
    return registered;
}

void Transition::OnAwake() {
    if (!background)
        background = Get<Image>();
    if (!background)
        return LogError("Transition is Initialized but background image is NULL!");
    background->color = maskColor.WithAlpha(0);
}

void Transition::StartTransition(Action<> onEntered, Action<> onExited, float enterDelayTime,
                                 float exitDelayTime) {
    // Without a background the request is dropped, and neither callback runs.
    if (transitionRunning_ || !background)
        return;
    transitionRunning_ = true;
    object.SetActive(true);
    background->object.SetActive(true);
    StartRoutine(Play(std::move(onEntered), std::move(onExited), enterDelayTime, exitDelayTime));
}

Routine Transition::Play(Action<> onEntered, Action<> onExited, float enterDelayTime, float exitDelayTime) {
    co_await Fade(0, 1, enterDelayTime);
    onEntered();
    co_await Fade(1, 0, exitDelayTime);
    onExited();
    // Cleared after onExited, so a StartTransition called directly from that callback does
    // nothing.
    transitionRunning_ = false;
    object.SetActive(false);
}

Routine Transition::Fade(float from, float to, float delay) {
    // The wait comes before the alpha changes, so exitDelayTime keeps the screen covered for
    // longer after onEntered.
    if (delay > 0)
        co_await RealSeconds(delay);
    background->color.a = from;
    Tween fade = Tween::Fade(*background, to, fadeDuration).Ease(Ease::InOutQuad);
    co_await Seconds(fadeDuration);
    fade.Finish();
}
