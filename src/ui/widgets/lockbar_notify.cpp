/*
 * Plays a message in steps. The setters store the place and the content and return the object, so
 * that calls can be chained up to Show. Show resets the message, switches it on and starts a
 * routine, which pairs a rise with a fade, waits, pairs them again to leave, and switches the
 * object off.
 */
#include "ui/widgets/lockbar_notify.h"
#include "app/sound_manager.h"

COMPONENT(LockbarNotify);

LockbarNotify& LockbarNotify::SetOriginPos(Vec2 position) {
    origin_ = position;
    return *this;
}

LockbarNotify& LockbarNotify::SetContent(std::string_view text, float timeMove, bool showWithIcon,
                                         std::string_view iconText) {
    time = timeMove;
    content->Set(text);
    content->object.SetActive(!showWithIcon);
    if (icon)
        icon->SetActive(showWithIcon);
    if (iconContent)
        iconContent->Set(iconText);
    return *this;
}

LockbarNotify& LockbarNotify::Show() {
    // Comes first so that a message that is still showing is ended and put back before the new one
    // starts.
    ResetState();
    object.SetActive(true);
    KeepOnScreen();
    StartRoutine(RiseAndFade());
    SoundManager::PlayToast();
    return *this;
}

// Hides the message when the screen closes, because the routine that fades the message stops then.
void LockbarNotify::OnDisable() {
    moving_.Kill();
    fading_.Kill();
    group->alpha = 0;
}

void LockbarNotify::ResetState() {
    object.SetActive(false);
    group->alpha = 0;
    // Remembers the place only once. Otherwise a second message would start where the first one
    // stopped rising.
    if (!origin_)
        origin_ = transform.Position();
    transform.SetPosition(*origin_);
}

// Moves the message inwards if the screen's edge would cut it off.
void LockbarNotify::KeepOnScreen() {
    constexpr float kMargin = 0.3f;
    Ref<Camera> camera = Camera::Main();
    if (!camera)
        return;
    const Rect::Box box = Get<Rect>()->WorldBox();
    // Positive if the box passes the margin. With the screen's edge at -5 and the box at -5.5, the
    // result is 0.8, and the message moves 0.8 to the right.
    const float beyondLeft = camera->ViewportToWorld({0, 0}).x + kMargin - box.min.x;
    const float beyondRight = box.max.x + kMargin - camera->ViewportToWorld({1, 1}).x;
    transform.SetPosition(transform.Position() +
                          Vec2{std::max(beyondLeft, 0.0f) - std::max(beyondRight, 0.0f), 0});
}

Routine LockbarNotify::RiseAndFade() {
    Rise(distanceMove, time);
    Fade(1, time);
    co_await RealSeconds(time + 0.5f);
    Rise(distanceMove / 2, timeOut);
    // Ends 0.1 s before the move does, so the message is invisible when the object is switched
    // off. `timeOut` must therefore be above 0.1.
    Fade(0, timeOut - 0.1f);
    co_await RealSeconds(timeOut);
    object.SetActive(false);
}

void LockbarNotify::Rise(float distance, float seconds) {
    // Counts from the present height, so the second rise adds to the first: 2 and then 1 unit by
    // default.
    moving_ = Tween::Y(transform, transform.Position().y + distance, seconds).Unscaled();
}
void LockbarNotify::Fade(float alpha, float seconds) {
    fading_ = Tween::Fade(*group, alpha, seconds).Ease(Ease::Linear).Unscaled();
}
