#include "ui/widgets/button_open.h"
#include "ui/frames/layers.h"
#include "ui/widgets/button_base.h"

COMPONENT(ButtonOpen);

void ButtonOpen::Check() const {
    if (frame.empty())
        throw BadData("it names no 'frame' to open");
    HUD::RequireFrame(frame);
}

void ButtonOpen::OnCreate() {
    Get<ButtonBase>()->onClick.Add(this, [this] {
        if (isPanel) {
            PanelHUD::Instance()->Show(frame, {.pauseCurrent = true});
            return;
        }
        auto popups = PopupHUD::Instance();
        // Hides the open popup without an animation. Otherwise two dark layers would cover the screen for a
        // moment.
        if (instead)
            popups->Hide(popups->GetFrameOnTop(), {}, true);
        popups->Show(frame, {.instant = instead});
    });
}
