#pragma once
#include "ui/widgets/button_base.h"

// Shows something while the finger rests on the button. After a short tap, it stays long enough to be read.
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
