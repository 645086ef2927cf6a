#include "button_hold.h"

COMPONENT(ButtonHold);

void ButtonHold::OnPointerDown(Vec2 place) {
    ButtonBase::OnPointerDown(place);
    shown->SetActive(true);
}

void ButtonHold::OnPointerUp(Vec2 place) {
    ButtonBase::OnPointerUp(place);
    shown->SetActive(false);
}

// Its screen may have closed under the finger.
void ButtonHold::OnEnable() {
    ButtonBase::OnEnable();
    shown->SetActive(false);
}
