/*
 * Drives the menus by touch: finds a control, taps it, then plays frames until the screen is at
 * rest. The named and the scrolled Tap and TapIfThere all end in PressAndSettle, while BackTo
 * repeats Dismiss and Settle until the wanted screen is on top. Trouble and lessons leave as
 * exceptions, so the steps after a failed wait don't run.
 */
#include "pilot/hand.h"
#include "engine/input/input.h"
#include "engine/platform/pilot.h"
#include "engine/ui/control.h"
#include "engine/ui/scroll_view.h"
#include "services/ads_manager.h"
#include "ui/tutorial_system.h"

static void PlaySeconds(float seconds) {
    // Plays whole frames, so the time is rounded up: with a step of 0.02, 0.05 seconds take three
    // frames.
    for (float played = 0; played < seconds; played += Clock::kStep)
        Pilot::PlayFrame();
}

bool Hand::ScreenAtRest() {
    auto moves = [](const Object& object, void*) {
        Ref<Frame> frame = object.Get<Frame>();
        return frame && !frame->AtRest();
    };
    return Pointer::Enabled() && !EachActive(moves, nullptr);
}

void Hand::Settle() {
    constexpr float kGlance = 0.2f, kPatience = 30; // seconds
    float waited = 0;
    // Wants three quiet glances in a row, because one can fall between two animations. A busy
    // glance sets the count back to 0: quiet, busy, quiet, quiet, quiet takes five glances, or 1
    // second.
    for (int glances = 0; glances < 3; waited += kGlance) {
        if (waited > kPatience)
            throw std::runtime_error("the screen does not come to rest");
        PlaySeconds(kGlance);
        // Checked before the glance counts, so a lesson ends the wait even while the screen still
        // moves.
        if (TutorialSystem::HoldsPlayer())
            throw Interrupted();
        glances = ScreenAtRest() && !AdsManager::IsAdShowing() ? glances + 1 : 0;
    }
}

static void PressAndSettle(const Control& control) {
    Pilot::Tap(control);
    Hand::Settle();
}

void Hand::Tap(std::string_view control) { PressAndSettle(FindControl(control)); }

void Hand::Tap(const Ref<PointerTarget>& control) {
    Ref<ScrollView> list = control->object.GetInParents<ScrollView>();
    for (int turns = 0; list && turns < 200 && !ReachControl(control); ++turns) {
        const Vec2 middle = list->Get<Rect>()->WorldBox().Middle(),
                   way = control->transform.Position() - middle;
        Input::Move(Camera::Main()->WorldToScreen(middle));
        // Turns one notch towards the control. In a vertical list a control above the middle gives
        // +1; in a horizontal one a control to the right gives -1.
        Input::Turn({0, std::copysign(1.0f, list->vertical ? way.y : -way.x)});
        PlaySeconds(0.4f);
    }
    PressAndSettle(ReachControl(control));
}

bool Hand::TapIfThere(std::string_view control) {
    const Control found = FindControl(control);
    if (found)
        PressAndSettle(found);
    return bool(found);
}

void Hand::TapToContinue() {
    const Ref<Camera> camera = Camera::Main();
    Pilot::Tap(Control{{}, camera->WorldToScreen(camera->ViewportToWorld({0.5f, 0.1f})), {}});
}

void Hand::Dismiss() {
    for (const char* name : {"close", "closeButton", "backButton"})
        if (const Control button = FindControl(name))
            return Pilot::Tap(button);
    if (PopupHUD::Instance()->GetFrameOnTop())
        TapToContinue();
    else
        Input::PressKey("Escape");
}

Ref<Frame> Hand::TopScreen() {
    Ref<Frame> popup = PopupHUD::Instance()->GetFrameOnTop();
    return popup ? popup : PanelHUD::Instance()->GetFrameOnTop();
}

void Hand::BackTo(Ref<Frame> screen) {
    // Also stops when `screen` itself has been closed, so `screen` isn't certain to be on top
    // afterwards.
    for (int presses = 0; screen->Showed() && TopScreen() != screen; ++presses) {
        if (presses == 20)
            throw Unexpected(screen->TypeName());
        Dismiss();
        Settle();
    }
}

std::runtime_error Hand::Unexpected(std::string_view wanted) {
    return std::runtime_error(Format("{0} is on top, not {1}", TopScreen()->TypeName(), wanted));
}
