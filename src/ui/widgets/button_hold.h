#pragma once
#include "button_base.h"

// Shows something for as long as the finger rests on it.
class ButtonHold : public ButtonBase {
public:
    Ref<Object> shown;
    FIELDS(ButtonBase, shown)

    void OnPointerDown(Vec2 place) override;
    void OnPointerUp(Vec2 place) override;
    void OnEnable() override;
};
