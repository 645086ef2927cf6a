/*
 * Checks the time between the win and the result, when IsWin() is already true and State() is
 * still Playing. BeatLastWave() brings a run to that point by skipping to the last wave and
 * killing what comes, and the tests then try to lose the run, quit the game or leave by the pause
 * popup. The parametrized tests go through six zones and two modes without zones. The win with a
 * trial ship is tested on its own, with a direct call of Win().
 */
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_level.h"
#include "foundation/event_dispatcher.h"
#include "hangar/ship_data.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/hud/pause_popup.h"
#include "runs/hud/result_popup.h"
#include "runs/hud/timed_combat_panel.h"
#include "runs/runs.h"
#include "ui/widgets/button_base.h"

struct Finale {
    GameMode mode;
    int zone; // from 1; 0 in modes without zones
};
static void PrintTo(const Finale& finale, std::ostream* out) {
    if (finale.zone)
        *out << "zone " << finale.zone;
    else
        *out << (finale.mode == GameMode::Gear ? "gear mode" : "material mode");
}

// Tests of the moments in which the last enemy has no hit points left and the result isn't open yet.
class LastSeconds : public Runs {
protected:
    LastSeconds() { leavesOffers = true; }

    void BeatLastWave(Finale which) {
        IngameData::currentGameMode = which.mode;
        auto campaign = ConquerorData::Instance();
        // Zones count from 1 here and from 0 in the campaign, so zone 3 gives index 2. Modes
        // without zones pass 0, which max() keeps from becoming -1.
        campaign->currentZoneIndex = campaign->unlockZoneIndex = std::max(which.zone - 1, 0);
        campaign->IsTut = true; // the previous run of the campaign was the introduction
        Begin();
        ASSERT_TRUE(Until(20, [&] { return run->Mode().CurrentWave() == 1; }));
        while (run->Mode().CurrentWave() < run->Mode().MaxWave()) {
            const int wave = run->Mode().CurrentWave();
            run->NextWaveCheat();
            ASSERT_TRUE(Until(2, [&] { return run->Mode().CurrentWave() > wave; }));
        }
        // A win also ends this wait, so that the next check reports it instead of a timeout.
        ASSERT_TRUE(Until(20, [&] { return run->gameLoader->EnemyCount() > 0 || run->IsWin(); }));
        ASSERT_FALSE(run->IsWin()) << "the last enemies have only just come";
        // KillAll() is part of the condition and so is repeated, which also catches enemies of the
        // last wave that come late.
        ASSERT_TRUE(Until(300, [&] {
            KillAll();
            return run->IsWin();
        }));
    }
};

class AWonRun : public LastSeconds, public testing::WithParamInterface<Finale> {};

TEST_P(AWonRun, CantBeLostAnyMoreAndOffersNoCard) {
    BeatLastWave(GetParam());
    ShipLevel& level = *run->Ship()->shipLevel;
    level.AddExp(float(level.ExpNeedNextLevel())); // gives the ship a level, and so a card to choose
    HitInfor deadly;
    deadly.SetInfor(1'000'000'000);
    // At 60 frames a second this gives the result 15 seconds to open. A loss ends the loop too,
    // and the check of the state then fails.
    for (int frame = 0; frame < 15 * 60 && run->State() == GameState::Playing; ++frame) {
        run->Ship()->shipHitbox->TakeHit(deadly, {});
        run->Ship()->shipHitbox->TakeDirectDamage(1'000'000'000);
        AdvanceFrame();
    }
    EXPECT_EQ(run->State(), GameState::Win);
}

TEST_P(AWonRun, IsPaidWhenTheGameIsClosedBeforeItsResult) {
    for (bool isFieldEmpty : {false, true}) {
        BeatLastWave(GetParam());
        // Passes at once in the first round, where enemies may still be on the field; the second
        // round waits until they are gone.
        ASSERT_TRUE(Until(10, [&] { return !isFieldEmpty || run->gameLoader->EnemyCount() == 0; }));
        // Still Playing here, so the win seen below must come from OnQuit.
        ASSERT_EQ(run->State(), GameState::Playing);
        EventDispatcher::Dispatch<EventKey::OnQuit>();
        EXPECT_EQ(run->State(), GameState::Win);
        const bool hasCoins = std::ranges::count(run->ItemClaimedCollector(), ItemId::Coin, &ItemStack::i);
        EXPECT_TRUE(hasCoins || GetParam().mode == GameMode::Gear) << "the boss's coins are missing";
        if (int zone = GetParam().zone) {
            EXPECT_TRUE(ConquerorData::Instance()->zoneDatas[size_t(zone) - 1].IsWon());
        }
    }
}

INSTANTIATE_TEST_SUITE_P(All, AWonRun,
                         testing::Values(Finale{GameMode::Conqueror, 1}, Finale{GameMode::Conqueror, 2},
                                         Finale{GameMode::Conqueror, 3}, Finale{GameMode::Conqueror, 4},
                                         Finale{GameMode::Conqueror, 5}, Finale{GameMode::Conqueror, 6},
                                         Finale{GameMode::Material, 0}, Finale{GameMode::Gear, 0}));

TEST_F(LastSeconds, ATrialThatIsWonOpensNoZone) {
    auto campaign = ConquerorData::Instance();
    campaign->unlockZoneIndex = campaign->currentZoneIndex = 4; // winning this zone would open the next one
    ShipData::Instance()->SetTrial(true, 2);
    Begin();
    ASSERT_TRUE(Until(20, [&] { return run->State() == GameState::Playing; }));
    run->Win();
    EXPECT_EQ(campaign->currentZoneIndex, 4);
    EXPECT_EQ(campaign->unlockZoneIndex, 4);
}

TEST_F(LastSeconds, TheClockStopsAndThePlayerCanLeaveAtOnce) {
    BeatLastWave({GameMode::Material, 0});
    const Text& clock = *run->Combat()->Get<TimedCombatPanel>()->timeRemainText;
    AdvanceSeconds(1);
    const std::string left = clock.Value();
    // Longer than one step of a clock that counts whole seconds, so a clock still running would
    // show another text.
    AdvanceSeconds(1.2f);
    EXPECT_EQ(clock.Value(), left);

    PausePopup::Open();
    AdvanceSeconds(1);
    PopupHUD::Instance()->GetFrameOnTop<PausePopup>()->btnHome->onClick();
    AdvanceSeconds(1);
    EXPECT_EQ(run->State(), GameState::Win);
    EXPECT_TRUE(PopupHUD::Instance()->GetFrameOnTop<ResultPopup>());
}
