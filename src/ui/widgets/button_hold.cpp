#include "ui/widgets/button_hold.h"

COMPONENT(ButtonHold);

void ButtonHold::OnPointerDown(Vec2 place) {
    ButtonBase::OnPointerDown(place);
    shown->SetActive(true);
    held_ = true;
    reading_.Cancel();
    reading_ = AfterReal(2, [this] { shown->SetActive(held_); });
}

void ButtonHold::OnPointerUp(Vec2 place) {
    ButtonBase::OnPointerUp(place);
    held_ = false;
    if (!reading_.Waiting())
        shown->SetActive(false);
}

// Hides `shown`, because the player may have held the button when its screen closed.
void ButtonHold::OnEnable() {
    ButtonBase::OnEnable();
    held_ = false;
    shown->SetActive(false);
}
