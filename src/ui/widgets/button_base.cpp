/*
 * Shrinks a pressed button from the scale stored at creation, restores that scale on release or
 * when switched off, and passes clicks to onClick unless invokeOnce has used up its one.
 */
#include "ui/widgets/button_base.h"
#include "ui/frames/frame.h"

COMPONENT(ButtonBase);

void ButtonBase::OnCreate() { originScale_ = transform.LocalScale(); }

bool ButtonBase::Interactable() const {
    Ref<Frame> frame = object.GetInParents<Frame>();
    return interactable && Clock::real >= restsUntil_ && (!frame || frame->AcceptsTap(*this));
}

void ButtonBase::OnPointerDown(Vec2) {
    shrinking_ = Tween::Scale(transform, originScale_ * clickScale, 0.1f).Ease(Ease::Linear);
    pointerDown_ = true;
}

void ButtonBase::Restore() {
    if (!pointerDown_)
        return;
    pointerDown_ = false;
    // After a quick tap the shrinking may still run, and would overwrite the restored scale.
    shrinking_.Kill();
    transform.SetLocalScale(originScale_);
}

void ButtonBase::OnPointerClick() {
    if (invokeOnce && invoked_)
        return;
    invoked_ = true;
    InvokeOnClick();
}
