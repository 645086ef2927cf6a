/*
 * Directs the introduction and its end. IEPlayGame tells the story lines, waits for a tap, flashes
 * the screen, starts the game and shows the steering hint. Farewell later clears the screen and
 * spawns the angel, whose callback opens TutorialIntroducePopup. That popup stops the clock,
 * presents the key and, when the player takes it, records the introduction as finished and sends
 * him home through TutorialIntro.
 */
#include "tutorial/introduction.h"
#include "app/scene_loader.h"
#include "app/sound_manager.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_move.h"
#include "economy/new_tutorial_sytem_data.h"
#include "foundation/event_dispatcher.h"
#include "runs/game_controller.h"
#include "runs/offers/angel_boss.h"
#include "ui/frames/layers.h"
#include "ui/widgets/button_base.h"

COMPONENT(TutorialIntro);
COMPONENT(TutorialIntroducePopup);

// ---- the beginning ----------------------------------------------------------------------------------------

void TutorialIntro::Check() const {
    CombatPanel::Check();
    // Tell uses one index for both lists, and Hint reads the first hint, so a missing entry would
    // be read past the end.
    if (borderSize.size() != textIntroOnLoad.size() || textIntroPlayGame.empty())
        throw BadData("'borderSize' needs a width for each line of 'textIntroOnLoad', and "
                      "'textIntroPlayGame' needs a hint");
}

void TutorialIntro::OnCreate() {
    CombatPanel::OnCreate();
    // Switching the button off is also the signal that WaitForTap polls for.
    tabToPlayButton->onClick.Add(this, [this] { tabToPlayButton->object.SetActive(false); });
    skipTut->onClick.Add(this, &TutorialIntro::SkipTutorial);
    // Hides the hint during a pause, because the pause menu's buttons are in the same place.
    EventDispatcher::AddListener<EventKey::GameStateChangedParam>(
        this, [this](const EventKey::GameStateChangedParam& change) {
            // Switches the text component and not its object, so a hint that was already hidden
            // stays hidden after the pause.
            introOnPlayGameText->SetEnabled(change.gameState != GameState::Pause);
        });
}

Routine TutorialIntro::IEPlayGame(Action<> onStartGame) {
    SoundManager::PlayBackgroundSupport({.fadein = true});
    co_await Seconds(1);
    for (size_t line = 0; line < textIntroOnLoad.size(); ++line) {
        StartRoutine(Tell(line));
        // At normal speed Tell needs 1 + 1.5 + 1 = 3.5 seconds, which leaves half a second before
        // the next line reuses the same box.
        co_await Seconds(4);
    }
    co_await WaitForTap();
    StartRoutine(Flash());
    // As long as Flash takes: with timeShowState2 at 1, that is 0.5 + 1 + 0.5 = 2 seconds. The
    // game starts when the white has gone.
    co_await Seconds(timeShowState2 * 2);
    ShowUI();
    onStartGame();
    co_await Hint();
}

Routine TutorialIntro::Tell(size_t line) {
    constexpr float kHeight = 180;
    introOnLoadText->Set(textIntroOnLoad[line]);
    introOnLoadRect->object.SetActive(true);
    Tween::SizeDelta(*introOnLoadRect, {borderSize[line], kHeight}, 1);
    co_await Seconds(1);
    co_await RealSeconds(1.5f);
    Tween::SizeDelta(*introOnLoadRect, {0, kHeight}, 1);
    co_await Seconds(1);
    introOnLoadRect->object.SetActive(false);
}

Routine TutorialIntro::WaitForTap() {
    tabToPlayButton->object.SetActive(true);
    tabToPlayText->alpha = 0;
    Tween blinking = Tween::Fade(*tabToPlayText, 1, 1).Loops(-1, Tween::BackAndForth).Unscaled();
    while (tabToPlayButton->object.Active())
        co_await NextFrame();
    // The blinking loops without end, so it has to be stopped here.
    blinking.Kill();
}

Routine TutorialIntro::Flash() {
    whiteBackground->object.SetActive(true);
    Tween::Fade(*whiteBackground, 1, timeShowState2 / 2).Ease(Ease::Linear);
    co_await Seconds(timeShowState2 / 2);
    // Goes while the white is at full alpha, so that the flash hides the change.
    background->SetActive(false);
    co_await RealSeconds(timeShowState2);
    Tween::Fade(*whiteBackground, 0, timeShowState2 / 2).Ease(Ease::Linear);
    co_await Seconds(timeShowState2 / 2);
    whiteBackground->object.SetActive(false);
}

// Shows how to steer, until the player has steered for the first time.
Routine TutorialIntro::Hint() {
    co_await Seconds(1.5f);
    introOnPlayGameText->color.a = 1;
    introOnPlayGameText->Set(textIntroPlayGame[0]);
    introOnPlayGameText->object.SetActive(true);
    introOnPlayGameTrans->SetAnchoredPosition(startPos);
    Tween slide = Tween::AnchoredPosition(*introOnPlayGameTrans, midPos, 3).By(moveCurve);
    // The hint stays until the ship has flown in and is at least 1 unit away from appearPos.
    // Without a ShipMove the loop ends at once.
    const Ref<ShipMove> move = GameController::Instance()->Ship()->shipMove;
    // A tap hardly moves the ship, so the text stays.
    while (move && (!move->HasFlownIn() || Distance(move->transform.Position(), move->appearPos) < 1))
        co_await NextFrame();
    // Lets the text finish its slide of three seconds, even if the player steers early.
    while (slide.Playing())
        co_await NextFrame();
    HideIntroPlayGame();
}

void TutorialIntro::HideIntroPlayGame() {
    // The object stays active until the fade is over. Unscaled time keeps the fade going when the
    // clock is slowed.
    Tween::Fade(*introOnPlayGameText, 0, 1).Ease(Ease::Linear).Unscaled().OnComplete(this, [this] {
        introOnPlayGameText->object.SetActive(false);
    });
}

void TutorialIntro::SkipTutorial() {
    NewTutorialSytemData::Instance()->FinishTutorials();
    // With the button gone, the player can't skip a second time while the home scene loads.
    skipTut->object.SetActive(false);
    GameController::Instance()->Pause();
    GameController::Instance()->QuitGame();
    SceneLoader::Instance()->LoadHomeScene(LoadSceneType::LoadNormal);
}

// ---- the end ----------------------------------------------------------------------------------------------

Routine TutorialIntro::Farewell() {
    // Lets just the first call through, since a second one would spawn another angel.
    if (ended_)
        co_return;
    ended_ = true;
    HideAllUI();
    // Takes away a hint that may still be waiting for the player to steer.
    HideIntroPlayGame();
    co_await RealSeconds(3);
    // Waits if the player paused the run in the frame in which the miniboss died.
    while (GameController::Instance()->State() == GameState::Pause)
        co_await NextFrame();
    // The popup comes from the callback given to Init, so this routine ends without waiting for
    // it.
    Spawn(angelBoss, &GameLoader::Instance()->object)->Init(true, [] {
        PopupHUD::Instance()->Show<TutorialIntroducePopup>();
    });
}

Routine TutorialIntro::GoHome() {
    // Lives as long as the routine, so input is ignored until the home scene has been requested.
    Hold inputLock = HUDManager::IgnoreUserInput(*this);
    StartRoutine(Flash());
    co_await RealSeconds(1);
    SceneLoader::Instance()->LoadHomeScene(LoadSceneType::LoadNormal);
}

void TutorialIntroducePopup::OnCreate() {
    tabToHideButton->onClick.Add(this, &TutorialIntroducePopup::TakeKey);
}

void TutorialIntroducePopup::OnShow() {
    // The clock stands still until TakeKey ends this hold. That is why the tweens and waits in
    // Present use unscaled time.
    standstill_ = Clock::Slow(*this, 0);
    if (Ref<ShipBase> ship = GameController::Instance()->Ship())
        ship->shipAttack->ChangeStateShot(false);
    StartRoutine(Present());
}

Routine TutorialIntroducePopup::Present() {
    // Released when the routine ends, just after the button is switched on, so the key can't be
    // taken during the presentation.
    Hold inputLock = HUDManager::IgnoreUserInput(*this);
    auto grow = [this](Transform& part) {
        part.SetLocalScale(0);
        Tween::Scale(part, {1, 1}, timeScale).Ease(Ease::Linear).Unscaled();
        // Returns the wait instead of awaiting it, so that the caller can do other things first or
        // co_await it directly.
        return RealSeconds(timeScale);
    };
    tabToHideButton->SetState(false);
    tabToHideText->SetActive(false);
    iconKey->SetActive(false);
    descriptionText->alpha = 0;
    Tween::Fade(*descriptionText, 1, timeScale).Unscaled();
    co_await grow(descriptionText->transform);
    iconKey->SetActive(true);
    SoundManager::PlayReward();
    if (effect)
        effect->Play();
    co_await grow(iconKey->transform);
    co_await RealSeconds(timeShowTabToHide);
    tabToHideText->SetActive(true);
    tabToHideButton->SetState(true);
}

void TutorialIntroducePopup::TakeKey() {
    NewTutorialSytemData::Instance()->FinishIntroduction();
    IngameHUD::Instance()->GetActiveFrame<TutorialIntro>()->FlashAndGoHome();
    Hide();
    // Lets the clock run again. Flash fades and waits in scaled time, so it would make no progress
    // during the standstill.
    standstill_.End();
}
