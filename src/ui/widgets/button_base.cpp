#include "button_base.h"
#include "ui/frames/frame.h"

COMPONENT(ButtonBase);

void ButtonBase::OnCreate() { originScale_ = transform.LocalScale(); }

bool ButtonBase::Interactable() const {
    Ref<Frame> frame = object.GetInParents<Frame>();
    return interactable && Clock::real >= restsUntil_ && (!frame || frame->Hears(*this));
}

void ButtonBase::OnPointerDown(Vec2) {
    shrinking_ = Tween::Scale(transform, originScale_ * clickScale, 0.1f).Ease(Ease::Linear);
    pointerDown_ = true;
}

void ButtonBase::Restore() {
    if (!std::exchange(pointerDown_, false))
        return;
    shrinking_.Kill();
    transform.SetLocalScale(originScale_);
}

void ButtonBase::OnPointerClick() {
    if (!invokeOnce || !std::exchange(invoked_, true))
        InvokeOnClick();
}
