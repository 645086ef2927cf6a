/*
 * Plays whole runs of the endless, gear and material modes in the real scene and checks waves,
 * scores, rewards, timers and popups. Play stores the mode, loads the scene and waits for the
 * first enemies; the tests then kill, score or end the run by direct calls and read the result
 * from the run, the HUD layers and the data singletons. Limits and tiers are changed in those
 * singletons before the run begins. The zone, record and daily attempt tests need no scene and
 * work on the data alone.
 */
#include "combat/character_hitbox.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_level.h"
#include "combat/ship/ship_stat.h"
#include "economy/inventory.h"
#include "foundation/event_dispatcher.h"
#include "hangar/gear_inventory.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/endless/infinity_mode_controller.h"
#include "runs/endless/infinity_mode_data.h"
#include "runs/gear/gear_mode_data.h"
#include "runs/gear/gear_mode_result_popup.h"
#include "runs/hud/player_level_bar.h"
#include "runs/hud/revive_popup.h"
#include "runs/hud/timed_combat_panel.h"
#include "runs/material/material_mode_controller.h"
#include "runs/material/material_result_popup.h"
#include "runs/offers/ads_spin_popup.h"
#include "runs/runs.h"
#include "services/user_profile.h"
#include "ui/frames/confirm_popup.h"
#include "ui/frames/layers.h"
#include "ui/widgets/button_explorer.h"
#include <numeric>

// Runs of the endless mode, the gear mode and the material mode. The ship can't be hurt.
class Modes : public Runs {
protected:
    // With this flag Until backs out of the offers between waves, so a long run never waits for an
    // answer.
    Modes() { leavesOffers = true; }
    // The mode must be stored before Begin, because the scene is loaded there. The method returns
    // void because ASSERT_TRUE needs that.
    void Play(GameMode mode) {
        IngameData::currentGameMode = mode;
        Begin();
        ASSERT_TRUE(Until(15, [&] { return Enemies() > 0; }));
        // This stops hits only. Tests still kill the ship with SetCurrentHp(0), which doesn't pass
        // through the hitbox.
        run->Ship()->shipHitbox->invulnerableCheat = true;
    }
    std::string Clock() const { return run->Combat()->Get<TimedCombatPanel>()->timeRemainText->Value(); }
    int Enemies() const { return run->gameLoader->EnemyCount(); }
    // Looks only at the first enemy in the list. The count is tested first, so an empty field
    // gives false and is never indexed.
    bool FirstTypeIs(EnemyType type) const {
        return Enemies() > 0 && static_cast<EnemyBase&>(*run->gameLoader->enemies[0]).type == type;
    }
    // Kills all enemies until one of this rank comes.
    bool KillUntil(EnemyType type) {
        // The rank is tested before the kill, so the awaited enemy is still alive when this
        // returns true. It gives up after 200 simulated seconds.
        return Until(200, [&] {
            if (FirstTypeIs(type))
                return true;
            KillAll();
            return false;
        });
    }
};

TEST_F(Modes, EndlessHalvesALowScoreAndCanRaiseTheTarget) {
    Play(GameMode::Infinity);
    auto& endless = static_cast<InfinityModeController&>(run->Mode());
    int need = 0;
    EventDispatcher::AddListener<EventKey::ScoreChangedParam>(
        &*run, [&](const EventKey::ScoreChangedParam& changed) { need = changed.scoreNeed; });
    // The first target is 100, so 50 more makes the 150 that the listener receives. The total of 8
    // is then halved to 4, while 8 + 2 = 10 counts in full.
    endless.AddScoreNeedBeforeDefeatBoss(50);
    endless.OnTakeScore(8);
    EXPECT_EQ(need, 150);
    EXPECT_EQ(endless.CalculateRankPoint(), 4);
    endless.OnTakeScore(2);
    EXPECT_EQ(endless.CalculateRankPoint(), 10);
}

TEST_F(Modes, AConfirmPopupCanOpenOnTheRunsOwnLayer) {
    Play(GameMode::Infinity);
    bool agreed = false;
    IngameHUD::Instance()->ShowConfirm(
        {.content = "Go on?", .confirm = "Yes", .onConfirm = [&] { agreed = true; }});
    // Plain seconds pass here, because Until would answer an open frame on this layer with OnBack.
    AdvanceSeconds(1);
    Ref<ConfirmPopup> popup = IngameHUD::Instance()->GetFrameOnTop<ConfirmPopup>();
    ASSERT_TRUE(popup);
    popup->confirmButton->onClick();
    EXPECT_TRUE(agreed);
}

// The index starts at 0, so 5 is the sixth and last zone. A refused index must leave the earlier
// choice in place.
TEST_F(Modes, OnlyExistingZonesCanBeChosen) {
    auto campaign = ConquerorData::Instance();
    EXPECT_TRUE(campaign->SetCurrentZone(5));
    EXPECT_FALSE(campaign->SetCurrentZone(6));
    EXPECT_FALSE(campaign->SetCurrentZone(-1));
    EXPECT_EQ(campaign->currentZoneIndex, 5);
    // Zones below the unlocked index count as passed: with 2 unlocked, zone 1 is passed and zone 2
    // is open but not yet passed.
    campaign->unlockZoneIndex = 2;
    EXPECT_TRUE(campaign->IsCurrentZoneHasPass(1));
    EXPECT_FALSE(campaign->IsCurrentZoneHasPass(2));
    std::string before = campaign->ToJSON().ToString();
    campaign->SetFirstLoseStatus();
    EXPECT_NE(campaign->ToJSON().ToString(), before) << "the flag is saved";
}

TEST_F(Modes, EndlessGetsHarderWithEachBoss) {
    Play(GameMode::Infinity);
    EXPECT_GE(Enemies(), 9) << "the field is full at once";
    // Each round goes from normal enemies to the miniboss, the boss and the first normal enemy of
    // the next wave. The difficulty doubles per wave: 1, 2, 4.
    for (int wave = 1; wave <= 3; ++wave) {
        EXPECT_EQ(run->Mode().CurrentWave(), wave);
        EXPECT_EQ(run->DifficultMultiple(), 1 << (wave - 1));
        ASSERT_TRUE(KillUntil(EnemyType::Miniboss));
        ASSERT_TRUE(KillUntil(EnemyType::Boss));
        ASSERT_TRUE(KillUntil(EnemyType::Normal));
    }
    run->Lose();
    // A wave has five turns of 100 score, so three waves give at least 1500. At 100 points for
    // each score that is 150,000.
    EXPECT_GT(InfinityModeData::Instance()->point, 3 * 500 * 100);
    EXPECT_EQ(UserProfile::Instance()->myProfile.userData.score, InfinityModeData::Instance()->point);
    AdvanceSeconds(5);
    EXPECT_EQ(Enemies(), 0) << "nothing comes after the end";
}

TEST_F(Modes, EndlessTurnsEndAtTheirScoreAndTrapsComeOneAtATime) {
    auto data = InfinityModeData::Instance();
    data->newInfinityWaveData.limitRange = {18, 25};
    for (DifficultSpawnTrap& row : data->difficultTier->trapPercent)
        row.limitTrap = 3;
    Play(GameMode::Infinity);
    EXPECT_LE(Enemies(), 18) << "that range is cut to 15 to 18";
    std::vector<int> targets;
    EventDispatcher::AddListener<EventKey::ScoreChangedParam>(
        run.Find(), [&](const EventKey::ScoreChangedParam& change) { targets.push_back(change.scoreNeed); });
    // The running totals are 99, 100, 200, 300, 400 and 499. Reaching 100 still reports 100, since
    // the event carries the target that the score was counted against; the next target shows only
    // with the next score.
    for (int score : {99, 1, 100, 100, 100, 99})
        run->Mode().OnTakeScore(score);
    EXPECT_EQ(targets, (std::vector{100, 100, 200, 300, 400, 500}));
    // A removal may or may not bring a trap, so it is repeated up to 200 times. The loop stops at
    // the first call that brings one, and that call must add a single trap although the limit is
    // 3.
    for (int removals = 0; removals < 200 && run->gameLoader->traps.empty(); ++removals)
        run->Mode().OnRemoveEnemy(0);
    EXPECT_EQ(run->gameLoader->traps.size(), 1u);
}

TEST_F(Modes, AnEndlessWaveGoesOnWhenACoinEndsItsLastTurn) {
    Play(GameMode::Infinity);
    // The field is emptied first, so score alone must carry the wave on. Five turns of 100 finish
    // it, and the miniboss must be there before another frame passes.
    run->gameLoader->DespawnAllEnemy(true);
    for (int turn = 0; turn < 5; ++turn)
        run->Mode().OnTakeScore(100);
    EXPECT_TRUE(FirstTypeIs(EnemyType::Miniboss));
}

TEST_F(Modes, EndlessPointsMayFall) {
    constexpr int most = std::numeric_limits<int>::max();
    auto record = InfinityModeData::Instance();
    // The order of the rows matters, because each result is measured against the one before. 300
    // would give 30,000, which is below 42,000, so it is halved to 15,000. 150 gives 15,000, which
    // equals the last result and stays whole. 149 gives 14,900 and is halved to 7,450. The last
    // row would give 3,000,000,000 and is held at the largest int.
    for (auto [score, point] :
         {std::pair{420, 42000}, {300, 15000}, {150, 15000}, {149, 7450}, {30'000'000, most}}) {
        record->SendData(score);
        EXPECT_EQ(record->point, point);
    }
}

TEST_F(Modes, EndlessNumbersNeverOverflow) {
    Play(GameMode::Infinity);
    int score = 0;
    EventDispatcher::AddListener<EventKey::ScoreChangedParam>(
        run.Find(), [&](const EventKey::ScoreChangedParam& change) { score = change.score; });
    // Two of these make 1,800,000,000, which still fits an int; the third would pass 2,147,483,647
    // and must not turn the score negative.
    for (int i = 0; i < 4; ++i)
        run->Mode().OnTakeScore(900'000'000);
    EXPECT_GE(score, 900'000'000);

    auto& enemy = static_cast<EnemyBase&>(*run->gameLoader->enemies[0]);
    // The multipliers are 2 to the power of the wave, far beyond the range of int at 60. Health
    // and attack must stay large and positive.
    for (float wave : {18, 30, 60}) {
        enemy.ChangedStatWithMultipler(std::pow(2.0f, wave));
        EXPECT_GT(enemy.enemyStat->maxHP.Value(), 50'000'000);
        EXPECT_GT(enemy.enemyStat->atk.Value(), 10'000'000);
    }
}

TEST_F(Modes, GearIsWonAfterFiveTurnsAMinibossAndABoss) {
    auto data = GearModeData::Instance();
    data->currentGearInfo = data->GearModeInfos.back(); // the last tier has prizes of higher ranks
    const GearModeInfo& info = data->GetInfo();
    Play(GameMode::Gear);
    int kills = 0, needed = std::accumulate(info.enemyNeed.begin(), info.enemyNeed.end(), 0);
    ASSERT_TRUE(Until(300, [&] {
        if (FirstTypeIs(EnemyType::Miniboss))
            return true;
        // Enemies are counted before they are killed, so the sum holds each group that was on the
        // field.
        kills += Enemies();
        KillAll();
        return false;
    }));
    EXPECT_GE(kills, needed);
    // A turn can end with more kills than it needs, because the whole field dies at once. The
    // excess must stay below one full field for each of the five turns.
    EXPECT_LT(kills, needed + 5 * data->gearWaveData.limitRange.endValue);
    // The factor grows four times between the five turns: 1.7 to the power of 4 is about 8.35,
    // times the factor of the tier.
    EXPECT_NEAR(run->DifficultMultiple(), info.multiDifficult * std::pow(1.7f, 4), 0.01);
    ASSERT_TRUE(KillUntil(EnemyType::Boss));
    KillAll();
    ASSERT_TRUE(Until(15, [&] { return IsOver(); }));
    EXPECT_EQ(run->State(), GameState::Win);
    EXPECT_TRUE(PopupHUD::Instance()->GetActiveFrame<GearModeResultPopup>()) << "no result opened";
    EXPECT_EQ(data->turnRemain, data->maxTurn - 1);
    int gear = 0;
    for (const ItemStack& claimed : run->ItemClaimedCollector())
        gear += claimed.i > 1000 ? claimed.a : 0;
    EXPECT_GE(gear, std::accumulate(info.rewardCount.begin(), info.rewardCount.end(), 0));
    // The position in rewardCount is the rank. The inventory may hold other gear as well, so each
    // count is only a lower bound.
    for (int rank = 0; rank < int(info.rewardCount.size()); ++rank)
        EXPECT_GE(std::ranges::count(GearInventory::Instance()->GearItems(), rank,
                                     [](const Gear& piece) { return piece->currentRank; }),
                  info.rewardCount[size_t(rank)])
            << "rank " << rank;
}

TEST_F(Modes, AGearRunIsWonOnlyAfterTheDeadShipIsRevived) {
    Play(GameMode::Gear);
    ASSERT_TRUE(KillUntil(EnemyType::Boss));
    // The ship dies before the boss does. With both dead, the run must offer the revival first and
    // must not count as won yet.
    run->Ship()->characterHealth->SetCurrentHp(0);
    KillAll();
    ASSERT_TRUE(Until(10, [] { return PopupHUD::Instance()->GetActiveFrame<RevivePopup>(); }));
    EXPECT_EQ(run->State(), GameState::Revive);
    // The popup is hidden and Revive is called directly, in place of a tap on its button.
    PopupHUD::Instance()->HideAll();
    run->Revive();
    EXPECT_TRUE(Until(5, [&] { return run->State() == GameState::Win; }));
}

// The ship's last coins arrive while it dies.
TEST_F(Modes, LevelsGainedWhileTheShipDiesBringTheirCardsAfterTheRevival) {
    for (GameMode mode : {GameMode::Conqueror, GameMode::Infinity, GameMode::Material, GameMode::Gear}) {
        Play(mode);
        // Taken before the death, so that the same level object can be read while the ship is dead
        // and after it is revived.
        const Ref<ShipLevel> level = run->Ship()->shipLevel;
        // The ship must be dying before the experience arrives. The need is asked for again in
        // each step, because the second level may cost a different amount.
        run->Ship()->characterHealth->SetCurrentHp(0);
        for (int i = 0; i < 2; ++i)
            level->AddExp(float(level->ExpNeedNextLevel()));
        ASSERT_TRUE(Until(10, [] { return PopupHUD::Instance()->GetActiveFrame<RevivePopup>(); }));
        PopupHUD::Instance()->HideAll();
        run->Revive();
        // KillAll keeps the run moving while Until taps a card whenever the run pauses for one.
        // The wait ends when no upgrade point is left.
        EXPECT_TRUE(Until(90, [&] {
            KillAll();
            return !level->HasUpgradePoint();
        })) << int(mode);
        // A full bar here would mean that the experience of a finished level was never taken off.
        EXPECT_LT(run->Combat()->playerLevelBar->processImage->fillAmount, 1) << int(mode);
    }
}

TEST_F(Modes, InTheLastFiveSecondsARevivalIsOfferedOnlyIfItWins) {
    for (GearModeInfo& info : GearModeData::Instance()->GearModeInfos)
        info.timeLimit = 20;
    struct Case {
        std::string death; // the clock when the ship dies; the offer comes 3 s later
        bool bossDies;
        GameState result;
    };
    // A death at 00:09 brings the offer with about 6 s left, so it is made. At 00:08 about 5 s are
    // left and the run is lost. If the boss is dead too, a revival wins at once, so it is offered
    // even at 00:00.
    for (const Case& row : {Case{"00:09", false, GameState::Revive}, Case{"00:08", false, GameState::Lose},
                            Case{"00:08", true, GameState::Revive}, Case{"00:02", true, GameState::Revive},
                            Case{"00:00", true, GameState::Revive}}) {
        Play(GameMode::Gear);
        ASSERT_TRUE(KillUntil(EnemyType::Boss));
        ASSERT_TRUE(Until(20, [&] { return Clock() == row.death; }));
        run->Ship()->characterHealth->SetCurrentHp(0);
        if (row.bossDies)
            KillAll();
        // Six seconds cover the 3 s between the death and the offer. Either outcome ends the wait,
        // and the state then tells which one came.
        ASSERT_TRUE(
            Until(6, [&] { return IsOver() || PopupHUD::Instance()->GetActiveFrame<RevivePopup>(); }));
        EXPECT_EQ(run->State(), row.result) << row.death;
    }
}

TEST_F(Modes, ARunIsLostWhenTheTimeIsOut) {
    auto data = MaterialModeData::Instance();
    for (MaterialModeInfo& info : data->materialModeInfos)
        info.timeLimit = 10;
    Play(GameMode::Material);
    // The attempt is used up when the run starts, whatever its result.
    EXPECT_EQ(data->turnRemain, data->maxTurn - 1);
    // The ship must not fire, because it would get the pickups of dead enemies.
    run->Ship()->shipAttack->ChangeStateShot(false);
    EXPECT_TRUE(Until(8, [&] { return run->State() == GameState::Lose; }));
    EXPECT_TRUE(run->ItemClaimedCollector().empty()) << "no wave was cleared";
}

TEST_F(Modes, TheClockCantEndARunThatIsOver) {
    for (MaterialModeInfo& info : MaterialModeData::Instance()->materialModeInfos)
        info.timeLimit = 12;
    Play(GameMode::Material);
    run->Lose();
    // Longer than the whole 12 s limit, so the clock would have run out by now if it were still
    // counting.
    AdvanceSeconds(15);
    EXPECT_TRUE(PopupHUD::Instance()->GetActiveFrame<MaterialResultPopup>())
        << "the clock took the result away";

    for (GearModeInfo& info : GearModeData::Instance()->GearModeInfos)
        info.timeLimit = 12;
    Play(GameMode::Gear);
    const TimedCombatPanel& panel = *run->Combat()->Get<TimedCombatPanel>();
    // Waits for the sign of the last seconds, so that the win comes while the sign is on the
    // screen.
    ASSERT_TRUE(Until(15, [&] { return panel.timeOutGroup->Active(); }));
    run->Win();
    AdvanceSeconds(0.1f);
    EXPECT_FALSE(panel.timeOutGroup->Active()) << "the sign covers the result";
    AdvanceSeconds(3);
    EXPECT_TRUE(PopupHUD::Instance()->GetActiveFrame<GearModeResultPopup>())
        << "a win in the last second must count";
}

TEST_F(Modes, MaterialsArePaidForEachWave) {
    Play(GameMode::Material);
    auto& mode = *run->GetModeController<MaterialModeController>();
    std::vector<ItemClaim> reward = mode.RewardPerWave();
    ASSERT_TRUE(Until(120, [&] {
        KillAll();
        // Wave 3 means that two waves were cleared and paid, hence the factor 2 below.
        return mode.CurrentWave() == 3;
    }));
    run->Lose();
    for (const ItemClaim& claim : reward) {
        auto& claimed = run->ItemClaimedCollector();
        auto paid = std::ranges::find(claimed, claim.id, &ItemStack::i);
        ASSERT_NE(paid, claimed.end());
        EXPECT_GE(paid->a, 2 * claim.amount); // enemies may have dropped more
    }
}

TEST_F(Modes, MaterialsArePaidForTheWaveThatWasClearedWhenTheTimeRanOut) {
    Play(GameMode::Material);
    const ItemClaim claim = run->GetModeController<MaterialModeController>()->RewardPerWave()[0];
    // Gives 0 while the run has no entry for this item, so the difference is right even if nothing
    // was paid before.
    auto claimed = [&] {
        auto row = std::ranges::find(run->ItemClaimedCollector(), claim.id, &ItemStack::i);
        return row == run->ItemClaimedCollector().end() ? 0 : row->a;
    };
    ASSERT_TRUE(Until(60, [&] {
        KillAll();
        return !run->Ship()->shipAttack->CanShot(); // the ship doesn't fire between two waves
    }));
    const int before = claimed();
    // The wave is cleared but the next one hasn't begun, so its reward is still due. Losing to the
    // clock must add it exactly once.
    run->Lose(true);
    EXPECT_EQ(claimed(), before + claim.amount);
}

TEST_F(Modes, AMaterialRunStartsAfterOneBannerAndItsShipFiresInEachWave) {
    auto data = MaterialModeData::Instance();
    data->currentMaterialInfo = data->materialModeInfos.back();
    data->currentMaterialInfo.timeLimit = 999;
    // Play isn't used here, because the time from the start of the run to the first enemy is
    // measured.
    IngameData::currentGameMode = GameMode::Material;
    Begin();
    EXPECT_EQ(run->Mode().TimeLimit(), 999) << "currentMaterialInfo replaces the other tiers";
    ASSERT_TRUE(Until(10, [&] { return run->State() == GameState::Playing; }));
    // The limit leaves 0.2 s to spare, so a second banner would make this fail.
    EXPECT_TRUE(Until(4.2f, [&] { return Enemies() > 0; })) << "three seconds, and one for the banner";
    run->Ship()->shipHitbox->invulnerableCheat = true;
    ASSERT_TRUE(KillUntil(EnemyType::Miniboss));
    EXPECT_TRUE(run->Ship()->shipAttack->CanShot());

    AdvanceSeconds(2); // the miniboss has come into view
    const int wave = run->Mode().CurrentWave();
    run->Ship()->shipStat->expGain.SetBaseValue(10, true); // each coin of the miniboss earns a card
    KillAll();
    // Until taps the cards as they come up, so all of them must be dealt with before the wave
    // number rises.
    ASSERT_TRUE(Until(60, [&] { return run->Mode().CurrentWave() > wave; }));
    EXPECT_FALSE(run->Combat()->CanChooseMod()) << "the cards for the last coins come one wave too late";

    const ItemClaim reward = data->Today().fullReward[0];
    const int before = Inventory::Instance()->GetItem(reward.id).a;
    // The full reward of the day must reach the inventory within this call, as no frame passes
    // before it is read.
    run->Win();
    EXPECT_EQ(Inventory::Instance()->GetItem(reward.id).a, before + reward.amount);
}

TEST_F(Modes, ADailyResultClosesAtATapButTheBackKeySkipsFirst) {
    Play(GameMode::Material);
    run->Lose();
    Ref<ResultPopup> result = PopupHUD::Instance()->GetActiveFrame<ResultPopup>();
    // The first back key only skips ahead and leaves the popup open; the second closes it. The
    // close button further down needs a single tap.
    result->OnClose({}).OnBack();
    EXPECT_TRUE(result->Showed());
    result->OnBack();
    EXPECT_FALSE(result->Showed());
    PopupHUD::Instance()->Show<MaterialResultPopup>()->OnCloseButtonClicked();
    EXPECT_FALSE(result->Showed());
}

TEST_F(Modes, AnOfferClosesWhenTheTimeIsOut) {
    Play(GameMode::Material);
    run->Ship()->shipHitbox->hitDamageInWave = true;
    bool resumed = false;
    ASSERT_TRUE(
        FindAsset<WaveCondition>("WaveAdsSpinCondition")->Action(*run->Ship(), [&] { resumed = true; }));
    // Until would back out of the wheel, so plain time passes while it opens and turns.
    AdvanceSeconds(2.5f);
    IngameHUD::Instance()->GetActiveFrame<AdsSpinPopup>()->spinLayout->spinButton->onClick();
    AdvanceSeconds(3);
    run->Lose(true);
    AdvanceSeconds(8);
    EXPECT_FALSE(IngameHUD::Instance()->GetActiveFrame<AdsSpinPopup>());
    EXPECT_TRUE(PopupHUD::Instance()->GetFrameOnTop<MaterialResultPopup>());
    // The offer must vanish without calling its callback, or a run that is already lost would go
    // on.
    EXPECT_FALSE(resumed);
}

TEST(DailyModes, GiveNewAttemptsTheNextDay) {
    auto data = GearModeData::Instance();
    data->turnRemain = 0;
    // Saved before the clock moves, so the same text is loaded first on its own day, where it
    // keeps 0 attempts, and then a day (86400 s) later, where the refill applies.
    JSONNode saved = data->ToJSON();
    data->FromJSON(saved);
    EXPECT_EQ(data->turnRemain, 0);
    Calendar::Shift(86400);
    data->FromJSON(saved);
    data->RefillDaily();
    EXPECT_EQ(data->turnRemain, data->maxTurn);
}
