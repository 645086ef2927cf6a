/*
 * Leads the player through one lesson at a time. ShowTutorial stores the lesson and starts its
 * first step, OnClick takes taps and target clicks and moves on, and End cleans up and calls the
 * callback. A step with its own target runs PointAtTarget, which waits for the target, speaks,
 * lifts the target and then watches it. Step() may be called only while currentInfor_ is set.
 * Waiting uses real time, because a lesson may stop the game's clock.
 */
#include "tutorial/tutorial_ui.h"
#include "ui/frames/layers.h"

COMPONENT(TutorialUI);

void CharacterConservation::Show(bool shown) const {
    if (_charRenderer)
        _charRenderer->object.SetActive(shown);
    if (_charGraphic)
        _charGraphic->object.SetActive(shown);
}

void CharacterConservation::Tint(Color color) const {
    if (_charRenderer)
        _charRenderer->color = color;
    if (_charGraphic)
        _charGraphic->color = color;
}

void TutorialUI::OnCreate() {
    TutorialOverlay::Provide(*this);
    // In a step that waits for a click on its target, OnClick ignores these taps.
    _btnScreen->onClick.Add(this, [this] { OnClick(DescriptType::TapToNext); });
    // Skipping ends the lesson just as its last step does, so the callback runs too.
    _btnSkip->onClick.Add(this, &TutorialUI::End);
}

// ---- a lesson ---------------------------------------------------------------------------------------------

void TutorialUI::AssignTarget(TutorialKey key, int step, Object& object) {
    TutorialInfor* lesson = _register->Find(key);
    if (!lesson)
        return;
    LogInfo(Format("[Tutorial] Assign gameobject {0} to {1} in position {2}", object.name.Text(), NameOf(key),
                   step));
    // A negative step becomes a huge number here and is refused as well.
    if (size_t(step) >= lesson->DescriptInfor.size())
        return;
    TutorialDescriptInfor& wanted = lesson->DescriptInfor[size_t(step)];
    if (wanted.TargetType == TutorialTargetType::NeedTarget)
        wanted.Target = &object;
    else // the screen has passed a wrong step number, for instance because a step was inserted
        LogError(Format("[Tutorial] {0} needs no target in position {1}, but gets {2}", NameOf(key), step,
                        object.name.Text()));
}

void TutorialUI::ShowTutorial(TutorialKey key, Action<> onComplete) {
    // An unknown key leaves a running lesson alone, and `onComplete` isn't called.
    const TutorialInfor* lesson = _register->Find(key);
    if (!lesson)
        return;
    currentInfor_ = lesson;
    descriptIndex_ = 0;
    endTutorial_ = std::move(onComplete);
    for (const CharacterConservation& character : _characterConservations)
        character.Show(false);
    for (CharacterTutorial who : lesson->Character)
        if (auto first = std::ranges::find(_characterConservations, who, &CharacterConservation::Character);
            first != _characterConservations.end())
            first->Show(true);
    _btnSkip->object.SetActive(lesson->IsSkip);
    dialog->object.SetActive(false);
    standstill_ = Step().IsPause ? Clock::Slow(*this, 0) : Hold();
    ShowStep();
}

void TutorialUI::OnClick(DescriptType kind) {
    if (!currentInfor_ || kind != Step().DescriptType)
        return;
    // Must be read before Finish(), which makes IsDone() true. The first tap on a text that is
    // still being typed only completes it; the second moves on. A click on the target moves on at
    // once.
    const bool movesOn = kind == DescriptType::ClickTarget || _txtDescript->IsDone();
    _txtDescript->Finish();
    if (movesOn && descriptIndex_ + 1 == currentInfor_->DescriptInfor.size())
        return End();
    if (movesOn)
        ++descriptIndex_;
    // With SaveAtStep 1, this holds at index 2, when the second step is over. The lesson itself
    // goes on.
    const bool counts =
        currentInfor_->SaveAtStep >= 0 && int(descriptIndex_) == currentInfor_->SaveAtStep + 1;
    _pointer->Active(false);
    background->SetActive(false);
    if (movesOn)
        ShowStep();
    if (counts)
        endTutorial_();
}

void TutorialUI::End() {
    pointing_.Stop();
    Release();
    _btnScreen->object.SetActive(false);
    standstill_.End();
    currentInfor_ = nullptr;
    // The callback is taken out before it runs, and the lesson is already cleared, so it can start
    // another lesson without losing that one's callback.
    std::exchange(endTutorial_, {})();
}

// ---- a step -----------------------------------------------------------------------------------------------

void TutorialUI::ShowStep() {
    // The previous step's routine must stop first, or it would go on with the new step's data.
    pointing_.Stop();
    _pointer->Active(false);
    if (Step().TargetType != TutorialTargetType::KeepOldTarget)
        Release();
    if (Step().TargetType == TutorialTargetType::NeedTarget) {
        // The text waits too: PointAtTarget speaks when the target is there.
        pointing_ = StartRoutine(PointAtTarget());
        return;
    }
    Speak();
    if (WantsClick())
        pointing_ = StartRoutine(WatchTarget());
}

void TutorialUI::Speak() {
    constexpr Color kListening{0.5f, 0.5f, 0.5f, 1};
    _btnScreen->object.SetActive(true);
    // If the step waits for a click on its own target, this is null until Lift().
    target = !WantsClick() ? Ref<Object>(&_btnScreen->object) : lifted_ ? lifted_->Get() : nullptr;
    for (const CharacterConservation& character : _characterConservations)
        character.Tint(character.Character == Step().MainCharacter ? Color{} : kListening);
    if (Step().Description.empty())
        return;
    dialog->object.SetActive(true);
    _txtDescript->Type(Step().Description);
    PlaceDialog();
}

// Puts the dialog under the target if there is room, otherwise above the target. The dialog never covers the
// hand.
void TutorialUI::PlaceDialog() {
    constexpr float kHand = 250, kMargin = 40;
    // How far the dialog's middle may be from the screen's middle: 360 for a screen 1000 high and
    // a dialog 200 high.
    const float room = (Get<Rect>()->Height() - dialog->Height()) / 2 - kMargin;
    if (Step().DialogOnTop)
        return dialog->SetAnchoredPosition({0, room});
    const Ref<Object> about = lifted_ ? lifted_->Get() : Step().Target;
    const Ref<Rect> rect = about ? about->Get<Rect>() : nullptr;
    if (!rect)
        return dialog->SetAnchoredPosition({});
    const Rect::Box box = rect->BoxIn(transform);
    const float away = std::max(box.Size().y / 2 + kMargin, kHand) + dialog->Height() / 2;
    const float below = box.Middle().y - away;
    // In that example, a target 100 high keeps the dialog 350 away. With the target's middle at
    // 100, the dialog goes to -250. At -50 it would go to -400, which is below -360, so it goes up
    // to 300.
    dialog->SetAnchoredPosition({0, std::clamp(below >= -room ? below : box.Middle().y + away, -room, room)});
}

// ---- its target -------------------------------------------------------------------------------------------

bool TutorialUI::TargetIsDue() const {
    const Ref<Frame> popup = PopupHUD::Initialized() ? PopupHUD::Instance()->GetFrameOnTop() : nullptr;
    // With a popup open, only a target inside the topmost popup is due.
    return Step().Target && (!popup || Step().Target->GetInParents<Frame>() == popup);
}

Routine TutorialUI::PointAtTarget() {
    // Starts over when the target is replaced or covered. End() clears currentInfor_, so that is
    // tested before Step().
    for (const TutorialDescriptInfor* step = &Step(); currentInfor_ && step == &Step();) {
        Release();
        for (; !TargetIsDue(); co_await NextFrame())
            _btnScreen->object.SetActive(false);
        Speak();
        for (double at = Clock::real + timeActiveCanvas; Clock::real + Clock::kSlack < at && TargetIsDue();)
            co_await NextFrame();
        if (!TargetIsDue())
            continue;
        Lift();
        co_await WatchTarget();
    }
}

// Ends the lesson with an error if the player can't reach the target for `kPatience` seconds. Returns when
// the step gets another target, or when a popup covers the target.
Routine TutorialUI::WatchTarget() {
    constexpr double kPatience = 2; // in seconds; longer than any screen's opening animation
    const bool isOwn = Step().TargetType == TutorialTargetType::NeedTarget;
    // A step that keeps an old target doesn't check whether it is due, and watches until the step
    // or the lesson ends.
    for (double reachable = Clock::real; !isOwn || (TargetIsDue() && lifted_->Get() == Step().Target);) {
        const std::string problem = lifted_ ? lifted_->Problem(WantsClick()) : "there is none";
        // Each good check, and each one while the pointer is disabled, starts the two seconds
        // afresh.
        if (problem.empty() || !Pointer::Enabled()) {
            reachable = Clock::real;
        } else if (Clock::real - reachable > kPatience) {
            LogError(Format("[Tutorial] The target of {0} in position {1} can't be reached: {2}",
                            NameOf(Running()), descriptIndex_, problem));
            End();
            // End() has cleared the lesson, so the loop's condition must not call Step() again.
            co_return;
        } else if (lifted_) {
            lifted_->ScrollIntoView();
        }
        PlaceDialog(); // the target may still move with its screen's opening animation
        co_await RealSeconds(0.1f);
    }
}

void TutorialUI::Lift() {
    LogInfo("[Tutorial] Show game object ");
    lifted_.emplace(*Step().Target, *Get<Canvas>(),
                    Action<>(this, [this] { OnClick(DescriptType::ClickTarget); }), WantsClick());
    background->SetActive(true);
    // A sprite is lifted too, but gets no hand.
    if (lifted_->IsControl())
        _pointer->SetRootPos(Step().PointerPos, Step().Target->transform);
    if (WantsClick())
        target = Step().Target;
}

void TutorialUI::Release() {
    lifted_.reset();
    target = nullptr;
    _pointer->Active(false);
    background->SetActive(false);
}
