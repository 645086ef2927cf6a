#pragma once
#include "ui/widgets/button_base.h"

// Shows something for as long as the finger rests on it, and after a tap long enough to be read.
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
