/*
 * Raises a lesson's target by changing its sorting layer and order, and puts the old values back
 * when this object is destroyed. A control is raised through its canvas, and LiftControl also adds
 * the click handler and locks the list. A sprite is its own renderer. Both end up in renderer_, so
 * the sorting code is the same for them; if it stays null, Problem says so.
 */
#include "tutorial/lifted_target.h"
#include "engine/ui/control.h"
#include "ui/frames/frame.h"
#include "ui/ui_helper.h"

LiftedTarget::LiftedTarget(Object& target, const Canvas& overlay, Action<> onClick, bool needsButton)
    : target_(&target), onClick_(std::move(onClick)) {
    constexpr int kAboveTheDark = 5;
    if (IsControl())
        LiftControl(needsButton);
    else
        renderer_ = target.Get<Sprite>();
    if (!renderer_)
        return;
    before_.layer = std::exchange(renderer_->sortingLayer, overlay.sortingLayer);
    before_.order = std::exchange(renderer_->order, overlay.order + kAboveTheDark);
}

void LiftedTarget::LiftControl(bool needsButton) {
    Ref<Canvas> canvas = target_->Get<Canvas>();
    // Read before a canvas is added: for a new canvas this stays false, so the destructor switches
    // it off again.
    before_.enabled = canvas && canvas->Enabled();
    if (!canvas)
        canvas = target_->Add<Canvas>();
    before_.overrideSorting = std::exchange(canvas->overrideSorting, true);
    canvas->SetEnabled(true);
    renderer_ = canvas;

    button_ = target_->Get<ButtonBase>();
    if (!button_ && needsButton)
        button_ = target_->Add<ButtonBase>();
    if (button_)
        button_->onClick.Add(onClick_);

    for (const Ref<Image>& image : target_->AllInChildren<Image>())
        // Invisible images stay invisible, because they only catch touches or wait for their animation.
        if (image->color.a > 0)
            image->color.a = 1;

    list_ = target_->GetInParents<ScrollView>();
    if (list_) {
        // Scrolls before the directions are saved and locked. Problem(true) is empty if the target
        // can already be clicked, and then the list stays where it is.
        if (!Problem(true).empty())
            ScrollIntoView();
        list_->Stop();
        before_.horizontal = std::exchange(list_->horizontal, false);
        before_.vertical = std::exchange(list_->vertical, false);
    }
}

LiftedTarget::~LiftedTarget() {
    if (button_)
        button_->onClick.Remove(onClick_);
    if (list_) {
        list_->horizontal = before_.horizontal;
        list_->vertical = before_.vertical;
    }
    if (!renderer_)
        return;
    renderer_->sortingLayer = before_.layer;
    renderer_->order = before_.order;
    // Only a control has canvas settings to put back.
    if (auto* canvas = As<Canvas>(*renderer_)) {
        canvas->overrideSorting = before_.overrideSorting;
        canvas->SetEnabled(before_.enabled);
    }
}

std::string LiftedTarget::Problem(bool mustBeClicked) const {
    if (!renderer_)
        return "it is neither a control nor a sprite";
    if (!mustBeClicked)
        return {};
    return button_ ? ReachControl(button_).problem : "it can't be clicked";
}

void LiftedTarget::ScrollIntoView() const {
    if (!list_ || !target_)
        return;
    const Ref<Frame> screen = target_->GetInParents<Frame>();
    if (screen && !screen->AtRest())
        return; // the target may only seem out of reach, because its screen still slides in
    // WatchTarget also calls this while the list is locked, so the vertical direction is opened
    // for this one call and then put back.
    const bool vertical = std::exchange(list_->vertical, true);
    list_->SetNormalizedPosition(
        {0, UIHelper::GetVerticalNormalizedPositionAt(*list_, *target_->Get<Rect>())});
    list_->vertical = vertical;
}
