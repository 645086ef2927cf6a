#include "lockbar_notify.h"
#include "app/sound_manager.h"

COMPONENT(LockbarNotify);

LockbarNotify& LockbarNotify::SetOriginPos(Vec2 position) {
    origin = position;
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
    ResetState();
    object.SetActive(true);
    StartRoutine(RiseAndFade());
    SoundManager::PlayToast();
    return *this;
}

void LockbarNotify::ResetState() {
    moving.Kill();
    fading.Kill();
    object.SetActive(false);
    group->alpha = 0;
    if (!origin)
        origin = transform.Position();
    transform.SetPosition(*origin);
}

Routine LockbarNotify::RiseAndFade() {
    Rise(distanceMove, time);
    Fade(1, time);
    co_await RealSeconds(time + 0.5f);
    Rise(distanceMove / 2, timeOut);
    Fade(0, timeOut - 0.1f);
    co_await RealSeconds(timeOut);
    object.SetActive(false);
}

void LockbarNotify::Rise(float distance, float seconds) {
    moving = Tween::Y(transform, transform.Position().y + distance, seconds).Unscaled();
}
void LockbarNotify::Fade(float alpha, float seconds) {
    fading = Tween::Fade(*group, alpha, seconds).Ease(Ease::Linear).Unscaled();
}
