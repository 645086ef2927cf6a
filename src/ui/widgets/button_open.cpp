#include "button_open.h"
#include "button_base.h"
#include "ui/frames/layers.h"

COMPONENT(ButtonOpen);

void ButtonOpen::Check() const {
    if (!HasTemplate("frames/" + frame))
        throw BadData("there is no frame '" + frame + "' to open");
}

void ButtonOpen::OnCreate() {
    Get<ButtonBase>()->onClick.Add(this, [this] {
        if (isPanel)
            PanelHUD::Instance()->Show(frame, {.pauseCurrent = true});
        else
            PopupHUD::Instance()->Show(frame, {.instant = instead, .hideCurrent = instead});
    });
}
