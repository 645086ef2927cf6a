/*
 * Both components listen to the ButtonBase on their own object, and look up the frame or HUD above
 * it only when clicked.
 */
#include "spare/button_close.h"
#include "ui/frames/hud.h"
#include "ui/widgets/button_base.h"

COMPONENT(ButtonClose);
COMPONENT(ButtonBack);

void ButtonClose::OnCreate() {
    Get<ButtonBase>()->onClick.Add(this, [this] {
        Ref<Frame> frame = object.GetInParents<Frame>();
        frame->Hud()->Hide(frame);
    });
}

void ButtonBack::OnCreate() {
    Get<ButtonBase>()->onClick.Add(this, [this] { object.GetInParents<HUD>()->Back(); });
}
