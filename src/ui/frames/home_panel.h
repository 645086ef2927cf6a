#pragma once
#include "ui/widgets/button_explorer.h"
#include "ui_tween_frame.h"

// The first screen at home.
class HomePanel : public UITweenFrame {
public:
    Ref<ButtonBase> settingButton;
    FIELDS(UITweenFrame, settingButton)

    void OnCreate() override;
};

// Opens it when home begins.
class HomeStart : public Component {
public:
    FIELDS(Component)
    void OnStart() override;
};
