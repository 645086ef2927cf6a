#pragma once
#include "ui/widgets/button_base.h"

// Shows a lesson's target above the dark background as long as this object exists. The target is a control or
// a sprite on the field. If a control is in a list, the list can't be scrolled in the meantime.
class LiftedTarget {
public:
    // A click on a control calls `onClick`. With `needsButton`, a control without a button gets one.
    LiftedTarget(Object& target, const Canvas& overlay, Action<> onClick, bool needsButton);
    ~LiftedTarget();
    LiftedTarget(const LiftedTarget&) = delete;

    Ref<Object> Get() const { return target_; }
    bool IsControl() const { return target_ && target_->Get<Rect>(); }
    // Why the player can't do what the step asks; empty if he can.
    std::string Problem(bool mustBeClicked) const;
    void ScrollIntoView() const; // does nothing while the target's screen still opens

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
        bool horizontal = false, vertical = false; // the directions in which the list could be scrolled
    } before_;
};
