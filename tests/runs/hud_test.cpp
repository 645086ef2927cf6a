/*
 * Plays the real GamePlay scene frame by frame and checks the bars, banners and popups of a run,
 * and what the run pays into the account. RunDisplay loads the scene, lets the first wave begin
 * and keeps the run, the ship and the panel. The tests then cause an event directly, by setting
 * the health to 0, dispatching a boss event or calling Win, and let time pass before they look,
 * because popups and fades need frames. RunExperience builds on this and compares the account's
 * total experience before and after the end of a run.
 */
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_level.h"
#include "combat/ship/ship_stat.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/new_tutorial_sytem_data.h"
#include "enemies/enemy_base.h"
#include "engine/input/input.h"
#include "engine/platform/frame.h"
#include "engine/platform/pilot.h"
#include "foundation/event_dispatcher.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/game_controller.h"
#include "runs/hud/boss_health_bar.h"
#include "runs/hud/combat_panel.h"
#include "runs/hud/player_level_bar.h"
#include "runs/hud/result_popup.h"
#include "runs/hud/revive_popup.h"
#include "ui/frames/layers.h"
#include <gtest/gtest.h>

// Tests of what the player sees during a run, in the real scene.
class RunDisplay : public testing::Test {
protected:
    // The tutorials are finished before the scene loads, so that none begins in it. The
    // controller, ship and panel belong to the scene and can be fetched only after that.
    RunDisplay() {
        NewTutorialSytemData::Instance()->FinishTutorials();
        Scenes::Load("GamePlay");
        Pass(7); // after 7 seconds, the first wave is running
        run = GameController::Instance();
        ship = run->Ship();
        panel = run->Combat();
    }
    // Counts 60 frames as a second and rounds a part of a frame up. Pass(0) advances nothing,
    // which lets a test act in the very frame in which something has appeared.
    void Pass(float seconds) {
        for (int frame = 0; frame < seconds * 60; ++frame)
            AdvanceFrame();
    }
    // A normal enemy is enough to play the boss, since the tests announce it with events of their
    // own.
    Ref<EnemyBase> Guardian() {
        auto guardian = run->gameLoader->SpawnEnemy(LoadTemplate<EnemyBase>("enemies/e05-normal"), {0, 5});
        guardian->Initialize();
        return guardian;
    }
    // The wait is long enough for the revive popup to open.
    void Kill() {
        ship->characterHealth->SetCurrentHp(0);
        Pass(3.5f);
    }

    Ref<GameController> run;
    Ref<ShipBase> ship;
    Ref<CombatPanel> panel;
};

// Two bosses are announced through different events. The bar must outlast the first one's end and
// give its place back to the level bar when the second is gone too.
TEST_F(RunDisplay, ShowsTheBossBarUntilTheLastBossIsGone) {
    Ref<EnemyBase> first = Guardian(), second = Guardian();
    EventDispatcher::Dispatch(EventKey::OnMinibossSpawnParam{first, true});
    EventDispatcher::Dispatch(EventKey::OnBossSpawnParam{second, true});
    Pass(1);
    EXPECT_TRUE(panel->bossHealthBar->object.Active());
    EXPECT_FALSE(panel->playerLevelBar->object.Active());
    EventDispatcher::Dispatch(EventKey::OnMinibossSpawnParam{first, false});
    Pass(2);
    EXPECT_TRUE(panel->bossHealthBar->object.Active());
    EventDispatcher::Dispatch(EventKey::OnBossSpawnParam{second, false});
    Pass(2);
    EXPECT_FALSE(panel->bossHealthBar->object.Active());
    EXPECT_TRUE(panel->playerLevelBar->object.Active());
}

// 550 is the width of the open banner. If the second call began the opening anew, the width would
// be smaller one frame later.
TEST_F(RunDisplay, AnOpenBannerStaysOpenWhenTheWaveIsAnnouncedAgain) {
    panel->ShowNextWave();
    Pass(1);
    ASSERT_EQ(panel->nextWaveTrans->Width(), 550);
    panel->ShowNextWave();
    AdvanceFrame();
    EXPECT_EQ(panel->nextWaveTrans->Width(), 550);
}

TEST_F(RunDisplay, ALostFocusPausesTheRunUnlessTheShipIsDead) {
    auto leave = [&] {
        Application::onFocus(false);
        while (Application::runInBackground) // the game runs on until the pause popup is open
            AdvanceFrame();
        // No frame is drawn between this point and the player's return, so a popup that still
        // moved would be frozen halfway.
        EXPECT_TRUE(PopupHUD::Instance()->GetFrameOnTop()->AtRest()) << "the popup is still moving";
        Application::onFocus(true);
        Pass(1);
        return run->State();
    };
    EXPECT_EQ(leave(), GameState::Pause);
    Pilot::Tap("btnResume");
    Pass(1);
    EXPECT_EQ(run->State(), GameState::Playing);
    Kill();
    Pass(1);
    EXPECT_EQ(leave(), GameState::Revive);
    EXPECT_TRUE(PopupHUD::Instance()->GetFrameOnTop<RevivePopup>());
}

TEST_F(RunDisplay, LevelsGainedWhileTheBossBarIsShownAreNotLost) {
    Ref<EnemyBase> boss = Guardian();
    // This experience is still on its way when the boss's bar replaces the level bar.
    ship->shipLevel->AddExp(float(ship->shipLevel->ExpNeedNextLevel()));
    EventDispatcher::Dispatch(EventKey::OnBossSpawnParam{boss, true});
    Pass(1);
    // The need is asked for again because it depends on the level, which the first gain has
    // changed.
    ship->shipLevel->AddExp(float(ship->shipLevel->ExpNeedNextLevel()));
    Pass(1);
    EventDispatcher::Dispatch(EventKey::OnBossSpawnParam{boss, false});
    Pass(4);
    EXPECT_EQ(ship->shipLevel->UpgradePoint(), 2);
    // Each call takes one waiting card away. The second must find one too, or a level gained
    // behind the boss's bar was lost.
    panel->SetNumberLevelUp(-1);
    EXPECT_TRUE(panel->CanChooseMod());
    panel->SetNumberLevelUp(-1);
    EXPECT_FALSE(panel->CanChooseMod());
}

TEST_F(RunDisplay, OffersOneRevivalForGems) {
    Inventory::Instance()->Add(ItemId::Gem, 100);
    int gems = Inventory::Instance()->GetItem(ItemId::Gem).a;
    Kill();
    Ref<RevivePopup> popup = PopupHUD::Instance()->GetActiveFrame<RevivePopup>();
    ASSERT_TRUE(popup);
    // Calls the button's action directly. A real tap in this moment would be ignored, as the next
    // test shows.
    popup->btnGem->onClick();
    EXPECT_EQ(run->State(), GameState::Playing);
    EXPECT_EQ(Inventory::Instance()->GetItem(ItemId::Gem).a, gems - popup->gemNeed.a);
    // Keeps the wave from hurting the ship while its health refills. Setting the health to 0 below
    // still kills it, because that doesn't go through the hitbox.
    ship->shipHitbox->invulnerableCheat = true;
    Pass(5);
    EXPECT_EQ(ship->characterHealth->GetPercentHPRemain(), 1);
    ship->characterHealth->SetCurrentHp(0);
    while (run->State() != GameState::Lose) {
        ASSERT_FALSE(popup->object.Active()) << "the revival is offered only once";
        AdvanceFrame();
    }
}

// The offer's buttons appear under the thumb that steers the ship. Its next tap may still be meant for the
// ship.
TEST_F(RunDisplay, ATapMeantForTheShipNeitherBuysNorRefusesTheRevival) {
    Inventory::Instance()->Add(ItemId::Gem, 100);
    Kill();
    Ref<RevivePopup> popup = PopupHUD::Instance()->GetActiveFrame<RevivePopup>();
    ASSERT_TRUE(popup);
    // Taps through the real input, at the button's place on the screen. Press and release get a
    // frame each, so that the game sees both.
    auto tapAfter = [&](float seconds, const ButtonBase& button) {
        Pass(seconds);
        Input::Press(Camera::Main()->WorldToScreen(button.transform.Position()));
        AdvanceFrame();
        Input::Release();
        AdvanceFrame();
        return run->State();
    };
    // The popup has just opened, so the tap must change nothing. The skip button has a delay of
    // its own: a tap right after it is seen to be active is ignored too, and one 0.8 seconds later
    // counts.
    ASSERT_EQ(tapAfter(0, *popup->btnGem), GameState::Revive);
    Pass(1.6f);
    ASSERT_TRUE(popup->btnSkip->object.Active());
    ASSERT_EQ(tapAfter(0, *popup->btnSkip), GameState::Revive);
    ASSERT_EQ(tapAfter(0.8f, *popup->btnSkip), GameState::Lose);

    Ref<ResultPopup> result = PopupHUD::Instance()->GetActiveFrame<ResultPopup>();
    ASSERT_TRUE(result);
    // The popup is closed, but its button still gives the place where the thumb was. The result
    // has just opened there and mustn't take this tap as a wish to skip.
    tapAfter(0.1f, *popup->btnSkip);
    EXPECT_FALSE(result->headerLose->Active()) << "a second tap skips nothing that the player hasn't seen";
}

TEST_F(RunDisplay, TheRevivalIsOfferedForAFewSeconds) {
    ship->characterHealth->SetCurrentHp(0);
    Ref<RevivePopup> popup;
    // Looks after each frame, for at most 5 seconds, so that the countdown is read when it starts.
    // Kill would return some time after that.
    for (int frame = 0; frame < 300 && !(popup = PopupHUD::Instance()->GetActiveFrame<RevivePopup>());
         ++frame)
        AdvanceFrame();
    EXPECT_EQ(popup->txtTimeCountdown->Value(), Format("{0}", int(popup->timeCountdown)));
    Pass(5);
    EXPECT_EQ(run->State(), GameState::Revive);
    Pass(2);
    EXPECT_EQ(run->State(), GameState::Lose);
}

// Both fades take a second, so they are half done after 0.5 seconds. Fading in is read from the
// text's color and fading out from the whole badge. After 1.1 seconds the badge must be switched
// off.
TEST_F(RunDisplay, TheCountOfWaitingCardsFadesInAndOut) {
    const PlayerLevelBar& bar = *panel->playerLevelBar;
    panel->SetNumberLevelUp(1);
    Pass(0.5f);
    EXPECT_NEAR(bar.numberLevelupText->color.a, 0.5f, 0.05f);
    panel->SetNumberLevelUp(-1);
    Pass(0.5f);
    EXPECT_NEAR(bar.numberLevelupGO->alpha, 0.5f, 0.05f);
    EXPECT_EQ(bar.numberLevelupText->Value(), "1") << "the badge mustn't be empty while it fades";
    Pass(0.6f);
    EXPECT_FALSE(bar.numberLevelupGO->object.Active());
}

TEST_F(RunDisplay, AWinOpensTheNextZoneAndPaysTheCoinBonus) {
    ship->shipStat->chipGain.SetBaseValue(0.3f, true);
    // Sets just the run's own count: the inventory doesn't get these 7 coins, so the difference
    // below is the bonus alone, 30 percent of them.
    ship->chipCollection = 7;
    int coins = Inventory::Instance()->GetItem(ItemId::Coin).a;
    run->Win();
    EXPECT_EQ(Inventory::Instance()->GetItem(ItemId::Coin).a, coins + 3) << "2.1 is rounded up";
    EXPECT_TRUE(ConquerorData::Instance()->zoneDatas[0].IsWon());
    EXPECT_EQ(ConquerorData::Instance()->unlockZoneIndex, 1);
}

// The notice comes twice, and paying twice would give 6 coins instead of 3.
TEST_F(RunDisplay, ClosingTheProgramInMidRunPaysTheCoinBonusOnce) {
    ship->shipStat->chipGain.SetBaseValue(0.3f, true);
    ship->chipCollection = 7;
    int coins = Inventory::Instance()->GetItem(ItemId::Coin).a;
    for (int i = 0; i < 2; ++i)
        EventDispatcher::Dispatch<EventKey::OnQuit>();
    EXPECT_EQ(Inventory::Instance()->GetItem(ItemId::Coin).a, coins + 3) << "\"Quit\" pays the same";
}

// The death is reported while the run is paused. The state must stay Pause, and the revival is
// offered when the run resumes.
TEST_F(RunDisplay, AShipThatDiesInTheFrameOfAPauseIsDeadAfterThePause) {
    run->Pause();
    ship->characterHealth->SetCurrentHp(0);
    run->OnPlayerDie();
    EXPECT_EQ(run->State(), GameState::Pause);
    run->Resume();
    EXPECT_EQ(run->State(), GameState::Revive);
}

// The run's experience is paid once, whether the player watches the result, skips it or closes the program.
class RunExperience : public RunDisplay {
protected:
    RunExperience() { ConquerorData::Instance()->CurrentZone().currentWave = 2; }
    // Adds the needs of the levels to the experience in hand. The latter alone could drop when a
    // payment lifts the account to a new level, and then the differences would be wrong.
    static int Total() {
        auto account = LevelProgressData::Instance();
        int all = account->OwnedExp();
        for (int level = 1; level <= account->GetCurrentLevel(); ++level)
            all += account->expProgress[size_t(level)].exp;
        return all;
    }
    // These are set after RunDisplay's constructor, so run is ready, but before the body above
    // sets currentWave. Neither value reads that wave. The factor 2 repeats it: with 10 waves, a
    // run lost in wave 2 would earn 2 / 10 of 1500, or 300.
    const int before = Total(), earned = int(2.0f / float(run->Mode().MaxWave()) * 1500);
};

TEST_F(RunExperience, IsPaidWhenTheGameIsClosedInsteadOfReviving) {
    // With the offer open, nothing is paid yet, because the player could still go on. Closing the
    // game counts as refusing.
    Kill();
    EXPECT_EQ(Total(), before);
    for (int notice = 0; notice < 2; ++notice)
        EventDispatcher::Dispatch<EventKey::OnQuit>();
    EXPECT_EQ(Total(), before + earned);
    EXPECT_EQ(run->State(), GameState::Lose);
}

// A win pays the full 1500, although currentWave is still 2.
TEST_F(RunExperience, IsPaidWhenTheGameIsClosedBeforeTheResultShowsIt) {
    run->Win();
    EXPECT_EQ(Total(), before);
    EventDispatcher::Dispatch<EventKey::OnQuit>();
    EXPECT_EQ(Total(), before + 1500);
}

TEST_F(RunExperience, IsPaidOnceWhenTheResultIsSkipped) {
    run->Lose();
    Ref<ResultPopup> result = PopupHUD::Instance()->GetActiveFrame<ResultPopup>();
    ASSERT_TRUE(result);
    result->OnCloseButtonClicked(); // the first tap shows everything
    EXPECT_EQ(Total(), before + earned);
    Pass(10);
    EXPECT_EQ(Total(), before + earned);
    EXPECT_TRUE(result->Showed());
    // After the first tap has shown everything, the next one closes the popup.
    result->OnClose({}).OnCloseButtonClicked();
    EXPECT_FALSE(result->Showed());
}
