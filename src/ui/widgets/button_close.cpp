/*
 * Each component adds a handler to the ButtonBase on its own object at creation. The frame, HUD or
 * layer that must hide, show or go back is looked up at the click, not before.
 */
#include "button_close.h"
#include "button_base.h"
#include "ui/frames/layers.h"

COMPONENT(ButtonClose);
COMPONENT(ButtonOpen);
COMPONENT(ButtonBack);

void ButtonClose::OnCreate() {
    Get<ButtonBase>()->onClick.Add(this, [this] {
        Ref<Frame> frame = object.GetInParents<Frame>();
        frame->Hud()->Hide(frame);
    });
}

void ButtonOpen::OnCreate() {
    Get<ButtonBase>()->onClick.Add(this, [this] {
        if (isPanel)
            PanelHUD::Instance()->Show(frame, {.pauseCurrent = true});
        else
            PopupHUD::Instance()->Show(frame, {.instant = instead, .hideCurrent = instead});
    });
}

void ButtonBack::OnCreate() {
    Get<ButtonBase>()->onClick.Add(this, [this] { object.GetInParents<HUD>()->Back(); });
}
