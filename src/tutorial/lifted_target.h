#pragma once
#include "ui/widgets/button_base.h"

// A control, or a sprite of the field, that is drawn above the lesson's dark for as long as this lives. The list
// that a control lies in stands still meanwhile, so that no drag or wheel can take it away.
class LiftedTarget {
public:
    // A control's clicks go to `onClick`; when `needsButton`, one without a button is given one.
    LiftedTarget(Object& target, const Canvas& overlay, Action<> onClick, bool needsButton);
    ~LiftedTarget();
    LiftedTarget(const LiftedTarget&) = delete;

    Ref<Object> Get() const { return target_; }
    bool IsControl() const { return target_ && target_->Get<Rect>(); }
    std::string Problem(bool mustBeClicked) const; // why the player can't do what the step asks; or empty
    void ScrollIntoView() const;

private:
    void LiftControl(bool needsButton);

    Ref<Object> target_;
    Ref<Renderer> renderer_; // a control's canvas, or the sprite
    Ref<ButtonBase> button_;
    Ref<ScrollView> list_;
    Action<> onClick_;
    struct {
        SortingLayer layer;
        int order = 0;
        bool overrideSorting = false, enabled = false;
        bool horizontal = false, vertical = false; // of the list
    } before_;
};
