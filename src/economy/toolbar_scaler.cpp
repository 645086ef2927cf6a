/*
 * Runs the tab bar and its locks. `items` follows the order of ToolBarType, so an index casts
 * straight to a tab. Clicks and the return to home go through ShowPanel, which refuses locked
 * tabs, sets the slide directions, moves the highlight and then swaps the panels. The locks are
 * worked out again from the account's level at the start and after each change of experience.
 */
#include "economy/toolbar_scaler.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"
#include "ui/frames/layers.h"
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/lockbar_notify.h"

COMPONENT(ToolBarItem);
COMPONENT(ToolbarScaler);

void ToolBarItem::Check() const { HUD::RequireFrame(panel); }

void ToolBarItem::SetLockTab(bool locked) {
    lockTab->SetActive(locked);
    badge->color.a = locked ? 0 : 1; // a locked tab shows no badge
    icon->color.a = locked ? 0.28f : 1;
}

void ToolBarItem::Select(bool selected, float diffHigh) {
    constexpr Color resting{0.56f, 0.64f, 0.84f, 1};
    name->object.SetActive(selected);
    // Keeps the alpha that SetLockTab has set. One changes only the alpha and the other only the
    // tint, so they can run in either order.
    icon->color = (selected ? Color{} : resting).WithAlpha(icon->color.a);
    Tween::AnchoredPosition(*icon->Get<Rect>(), {0, selected ? diffHigh : 0}, 0.5f)
        .Ease(Ease::OutBack)
        .Unscaled();
    Tween::Scale(icon->transform, selected ? Vec2{1.2f, 1.2f} : Vec2{1, 1}, 0.5f)
        .Ease(Ease::OutBack)
        .Unscaled();
}

void ToolbarScaler::OnAwake() {
    for (size_t i = 0; i < items.size(); ++i)
        items[i]->button->onClick.Add(this, [this, i] { ShowPanel(ToolBarType(i)); });
    EventDispatcher::AddListener<EventKey::OnExpChange>(this, &ToolbarScaler::UpdateStateTab);
}

void ToolbarScaler::OnStart() {
    UpdateStateTab();
    MoveFrameSelect();
    auto panels = PanelHUD::Instance();
    panels->Show(items[size_t(cType_)]->panel, {.instant = true});
    panels->onBackToHome.Add(this, [this] { ShowPanel(ToolBarType::Conqueror); });
}

// ---- locked tabs

static int LevelToOpen(ToolBarType tab) { // counted from 1
    const UnlockFeature& unlock = LevelProgressData::Instance()->unlockFeature;
    return tab == ToolBarType::Shop       ? unlock.levelUnlockShop
           : tab == ToolBarType::Ability  ? unlock.levelUnlockAbility
           : tab == ToolBarType::Infinity ? unlock.levelUnlockInfinityMode
                                          : 0;
}
bool ToolbarScaler::IsLocked(ToolBarType tab) {
    // With `levelUnlockShop` at 3, a GetCurrentLevel of 1 gives 2 < 3, so the shop is locked; 2
    // gives 3, and it opens. Tabs without a level of their own get 0 and are never locked.
    return LevelProgressData::Instance()->GetCurrentLevel() + 1 < LevelToOpen(tab);
}

void ToolbarScaler::UpdateStateTab() {
    for (size_t i = 0; i < items.size(); ++i)
        items[i]->SetLockTab(IsLocked(ToolBarType(i)));
}

// ---- the tabs

void ToolbarScaler::ShowPanel(ToolBarType tab) {
    if (IsLocked(tab)) {
        const char* words = tab == ToolBarType::Infinity ? "Unlock at " : "Unlock at level ";
        if (object.Active())
            lockBar->SetContent(words, 0.5f, true, words + std::to_string(LevelToOpen(tab))).Show();
        return;
    }
    auto panels = PanelHUD::Instance();
    Ref<Frame> panel = panels->GetFrame(items[size_t(tab)]->panel);
    // Leaves before `cType_` changes, so the highlight stays on the tab that is still open.
    if (!panel)
        return;
    if (tab != cType_) {
        // Needs the old `cType_`, so it comes before the assignment below. From Conqueror (2) to
        // Shop (0) it is true, and the leaving and the arriving panel both get the same value.
        const bool leftToRight = tab < cType_;
        if (Ref<UITweenFrame> old = panels->GetFrameOnTop<UITweenFrame>())
            old->SetAnimHide(leftToRight);
        if (auto* fresh = As<UITweenFrame>(*panel))
            fresh->SetAnimShow(leftToRight);
        cType_ = tab;
        MoveFrameSelect();
    }
    // Also runs when the tab is already selected, which closes the panels opened over its screen.
    panels->ShowAlone(panel);
}

void ToolbarScaler::MoveFrameSelect() {
    for (size_t i = 0; i < items.size(); ++i)
        items[i]->Select(i == size_t(cType_), diffHigh);
    Tween::X(frameSelect->transform, GetTabObject(cType_)->transform.Position().x, 0.2f)
        .Ease(Ease::Linear)
        .Unscaled();
}
