/*
 * Runs the choice as one coroutine: Choices draws an offer, deals it, waits for an answer and
 * applies it, then repeats while the panel still has a level to spend. The buttons only write
 * answer_, which Answer polls in each frame. SetWaiting opens and closes the time in which the
 * player can answer, and clears answer_ both times. The run is paused from OnShow to OnHide, so
 * the timed waits count real seconds.
 */
#include "runs/cards/choose_mod_popup.h"
#include "app/sound_manager.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_level.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/new_tutorial_sytem_data.h"
#include "mods/chosen_mods.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/game_controller.h"
#include "runs/hud/combat_panel.h"
#include "runs/hud/player_level_bar.h"
#include "ui/frames/layers.h"
#include "ui/tutorial_system.h"

COMPONENT(ChooseModPopup);

void ChooseModPopup::OnCreate() {
    // The header plays while the run is paused, so it must not depend on the game's time scale.
    for (TweenTransition& transition : headerAnimation.transitions)
        transition.ignoreTimeScale = true;
    // The index i is captured by value and serves for both displayers and mods_, so the two must
    // keep the same order.
    for (size_t i = 0; i < displayers.size(); ++i)
        displayers[i]->btnChoose->onClick.Add(this, [this, i] { answer_ = int(i); });
    rerollButton->onClick.Add(this, [this] { answer_ = AnotherOffer; });
}

// ---- opening and closing ----------------------------------------------------------------------------------

void ChooseModPopup::Open(Action<> onComplete) {
    auto run = GameController::Instance();
    if (run->State() != GameState::Playing || !run->Ship())
        return onComplete();
    auto popup = PopupHUD::Instance()->GetFrame<ChooseModPopup>();
    popup->onComplete_ = std::move(onComplete);
    PopupHUD::Instance()->Show<ChooseModPopup>();
}

void ChooseModPopup::Close() {
    if (auto popup = PopupHUD::Instance()->GetActiveFrame<ChooseModPopup>())
        popup->Hide();
}

void ChooseModPopup::OnShow() {
    for (const Ref<ModItemDisplayer>& card : displayers)
        card->object.SetActive(false);
    // Both must be set before SetWaiting, which reads the ship's level.
    ship_ = GameController::Instance()->Ship();
    panel_ = GameController::Instance()->Combat();
    SetWaiting(false);
    GameController::Instance()->Pause();
    StartRoutine(Choices());
}

void ChooseModPopup::OnHide() {
    // Close can hide the popup in the middle of Choices, so the routine has to end before the
    // state is reset.
    StopRoutines();
    SetWaiting(false);
    if (!ship_->IsDie())
        ship_->shipHitbox->TurnOnProtectShield(2);
    panel_->playerLevelBar->SetFocus(false);
    // After an early Close, levels can still be unspent; the new cards are then not shown yet.
    if (!panel_->CanChooseMod())
        panel_->showModInfo->ShowNewMod();
    GameController::Instance()->Resume();
    // The member is emptied before the call, so a callback that opens the popup again can store
    // its own action.
    std::exchange(onComplete_, {})();
}

// ---- choosing ---------------------------------------------------------------------------------------------

Routine ChooseModPopup::Choices() {
    headerAnimation.ResetState();
    co_await RealSeconds(0.2f);
    do {
        panel_->playerLevelBar->SetFocus(true);
        co_await RealSeconds(0.5f);
        mods_ = Draw();
        // An empty offer ends the choice; Deal needs at least one card, since it takes the size
        // minus 1.
        if (mods_.empty())
            break;
        levelUpText->Set(panel_->GetLevelText());
        headerAnimation.Play();
        co_await Deal();
        // This must follow Deal, whose SetWaiting(true) turns off the middle card's light.
        ShowTutorial();
        co_await Answer();
    } while (panel_->CanChooseMod());
    Hide();
}

// The cards come in, and their reels stop one after another.
Routine ChooseModPopup::Deal() {
    std::vector<Picture> pictures;
    for (const Ref<ModData>& mod : ModGenerator::Instance()->GetUseableMods(*ship_))
        pictures.push_back(mod->icon);
    for (size_t i = 0; i < mods_.size(); ++i) {
        displayers[i]->Come();
        // The cards share half a second: with three of them, one comes in about every 0.17
        // seconds.
        co_await RealSeconds(0.5f / float(mods_.size()));
    }
    static constexpr float starts[] = {0.3f, 0.6f, 1.0f};
    // All reels but the last run side by side on their own displayers. The last one starts latest
    // and is awaited: with three cards, 0 and 1 get 0.3 and 0.6, and card 2 gets 1.0. The table of
    // starts limits an offer to three cards.
    for (size_t i = 0; i + 1 < mods_.size(); ++i)
        displayers[i]->StartRoutine(displayers[i]->Showing(mods_[i], starts[i], pictures));
    size_t last = mods_.size() - 1;
    co_await displayers[last]->Showing(mods_[last], starts[last], pictures);
    co_await RealSeconds(0.5f);
    SetWaiting(true);
}

void ChooseModPopup::SetWaiting(bool waiting) {
    waiting_ = waiting;
    answer_ = Nothing;
    for (const Ref<ModItemDisplayer>& card : displayers)
        card->CanClick(waiting);
    LightMiddleCard(false);
    int rerolls = Inventory::Instance()->GetItem(ItemId::Reroll).a;
    bool canReroll =
        rerolls > 0 && ConquerorData::Instance()->unlockZoneIndex > 1 && !GameController::Instance()->isTrial;
    // While an attack card is due, Reroll can only draw other patterns, so the button appears only
    // if the generator has some.
    bool bringsOthers =
        !ship_->shipLevel->HasMustChooseAttackMod() || ModGenerator::Instance()->CanRerollPatterns(*ship_);
    rerollButton->object.SetActive(waiting && canReroll && bringsOthers);
    // The button ignores taps at first, because it appears under the thumb that has steered.
    rerollButton->Rest(0.3f);
    rerollCount->Set(Format("{0}", rerolls));
}

// Explains the choice of cards in the introduction, when the ship reaches level 2 and level 4.
void ChooseModPopup::ShowTutorial() {
    constexpr TutorialKey key = TutorialKey::TutorialIntroduce;
    // Take raises currentUpgradeLevel only after the choice, so the level being chosen for is one
    // higher: a stored 1 means level 2.
    const int level = ship_->shipLevel->currentUpgradeLevel + 1;
    const bool begins = level == 2 && GameController::Instance()->IsTutorial();
    if (!begins && !(level == 4 && TutorialSystem::IsRunning(key)))
        return;
    LightMiddleCard(true);
    TutorialSystem& tutorial = TutorialSystem::Instance();
    tutorial.SetTimeActiveCanvas(0.1f)
        .InitPointer(
            {1.5f, 4, begins ? "Choose bullet pattern" : "Not strong enough? \n Upgrade your bullet now!", 7})
        .AssignTarget(key, begins ? 0 : 1, &displayers[1]->btnChoose->object);
    // At level 4 the tutorial is already running and only gets its next target.
    if (begins)
        tutorial.GetData(key).ShowTutorial([] { NewTutorialSytemData::Instance()->FinishIntroduction(); });
}

void ChooseModPopup::LightMiddleCard(bool lit) {
    chooseModText->object.SetActive(!lit);
    displayers[1]->SetFrameEffectStatus(lit);
}

Routine ChooseModPopup::Answer() {
    for (;;) {
        while (answer_ == Nothing)
            co_await NextFrame();
        // Copied first, because SetWaiting(false) resets answer_ to Nothing.
        int answer = answer_;
        SetWaiting(false);
        if (answer != AnotherOffer) {
            co_await Take(size_t(answer));
            co_return;
        }
        co_await Reroll();
    }
}

Routine ChooseModPopup::Reroll() {
    Inventory::Instance()->Remove(ItemId::Reroll, 1, "reroll_choose_mode");
    for (const Ref<ModItemDisplayer>& card : displayers)
        card->goAnimation.Play();
    co_await RealSeconds(0.3f);
    // Every third reroll is special: counts 1 and 2 give false, 3 gives true. Pattern rerolls
    // count too, though they don't use the flag.
    bool isSpecial = ++cRerollCount_ % 3 == 0;
    mods_ = ship_->shipLevel->HasMustChooseAttackMod()
                ? ModGenerator::Instance()->GetRerollPatterns(*ship_, mods_)
                : ModGenerator::Instance()->GetRerollRandomModDatas(*ship_, mods_, isSpecial);
    co_await Deal();
}

Routine ChooseModPopup::Take(size_t card) {
    panel_->SetNumberLevelUp(-1);
    mods_[card]->ApplyTo(*ship_);
    // Draw reads this level for the next offer, so it must rise before Choices loops.
    ++ship_->shipLevel->currentUpgradeLevel;
    panel_->showModInfo->AddModInfor(mods_[card]);
    SoundManager::PlayReward();
    for (size_t i = 0; i < mods_.size(); ++i)
        if (i != card)
            displayers[i]->goAnimation.Play();
    displayers[card]->Choose(transform.Position().x);
    co_await RealSeconds(0.45f);
}

// The first case that matches wins, so a trial or a lesson overrides the normal draws.
ModGenerator::Offer ChooseModPopup::Draw() const {
    auto generator = ModGenerator::Instance();
    auto run = GameController::Instance();
    auto account = LevelProgressData::Instance();
    int level = ship_->shipLevel->currentUpgradeLevel + 1;
    if (run->isTrial)
        return generator->GetModDatasInTrial(*ship_, level);
    if (run->IsTutorial())
        return generator->GetModDatasInTutorialIntroduce(*ship_, level);
    if (run->IsSecondLesson())
        return generator->GetModDatasInTutorialPlayGame(*ship_, level);
    if (ship_->shipLevel->HasMustChooseAttackMod())
        return generator->GetRandomModDatas(*ship_, true);
    // The flag pays for one special offer. It is tested after the cases above, so those draws
    // don't use it up.
    if (account->newLevelUnlock) {
        account->newLevelUnlock = false;
        return generator->GetRandomModDatasOnLevelUp(*ship_);
    }
    return generator->GetRandomModDatas(*ship_, false);
}
