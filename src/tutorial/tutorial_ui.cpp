#include "tutorial/tutorial_ui.h"
#include "engine/ui/control.h"
#include "ui/widgets/button_base.h"

COMPONENT(TutorialUI);

Routine TutorialUI::Press(std::string control, std::string caption) {
    pressed_ = false;
    do {
        while (!FindControl(control))
            co_await RealSeconds(0.1f);
        co_await RealSeconds(timeActiveCanvas);
        if (Control found = FindControl(control))
            if (auto* button = As<ButtonBase>(*found.target))
                co_await Press(Ref<ButtonBase>(button), caption);
    } while (!pressed_); // its screen went away meanwhile
}

Routine TutorialUI::Press(Ref<ButtonBase> button, std::string caption) {
    pressed_ = false;
    target = button;
    Lift(caption);
    Action<> press(this, [this] { pressed_ = true; });
    target->onClick.Add(press);
    while (!pressed_ && target && target->object.Active())
        co_await NextFrame();
    if (target)
        target->onClick.Remove(press);
    Release();
}

void TutorialUI::Lift(std::string_view caption) {
    lifted_ = target->Get<Canvas>();
    if (!lifted_)
        lifted_ = target->object.Add<Canvas>();
    lifted_->sortingLayer = "Tutorial";
    lifted_->order = 5; // the dark has 4
    lifted_->overrideSorting = true;
    lifted_->SetEnabled(true);

    background->SetActive(true);
    pointer->transform.SetPosition(target->Get<Rect>()->WorldBox().Middle());
    description->Set(caption);
}

void TutorialUI::Release() {
    if (lifted_)
        lifted_->SetEnabled(false);
    background->SetActive(false);
    target = nullptr;
}
