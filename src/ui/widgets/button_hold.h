#pragma once
#include "ui/widgets/button_base.h"

// Shows the object `shown` while the player holds the button, but for at least two seconds.
class ButtonHold : public ButtonBase {
public:
    Need<Object> shown;
    FIELDS(ButtonBase, shown)

    void OnPointerDown(Vec2 place) override;
    void OnPointerUp(Vec2 place) override;
    void OnEnable() override;

private:
    bool held_ = false;
    CallRef reading_;
};
