/*
 * Plays a day as a chain of steps, each of them passed to Do, which ends by calling GoHome. The
 * steps only tap through menus or start a run. The run itself is played inside GoHome, which lets
 * the AutoPilot steer frame by frame until the home screen stays calm. For this reason, the code
 * after a Do call can already read the result of the run from the campaign's data.
 */
#include "pilot/daily_player.h"
#include "combat/ship/player_stat_manager.h"
#include "economy/energy_data.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/toolbar_scaler.h"
#include "engine/platform/pilot.h"
#include "engine/ui/control.h"
#include "hangar/ability_data.h"
#include "hangar/gear_inventory.h"
#include "hangar/ship_data.h"
#include "home/conqueror_panel.h"
#include "pilot/auto_pilot.h"
#include "pilot/errands.h"
#include "pilot/hand.h"
#include "pilot/watchdog.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/game_controller.h"
#include "ui/tutorial_system.h"

static void PrintStanding(const char* moment) {
    const Ref<ShipInfor> ship = ShipData::Instance()->GetCurrentShip();
    const ConquerorData& campaign = *ConquerorData::Instance();
    std::vector<int> slots, ranks;
    // An empty slot still reports its own level, but rank 0. A worn piece with `currentRank` 0 is
    // printed as rank 1, so the two cases stay distinct.
    for (const Ref<GearSlotData>& slot : GearInventory::Instance()->Slots()) {
        slots.push_back(slot->CurrentLevel() + 1);
        ranks.push_back(slot->IsExist() ? slot->ItemEquip()->currentRank + 1 : 0);
    }
    int abilities = 0;
    for (const Ref<AbilityData>& ability : AbilityCollectorData::Instance()->normalAbilityDatas)
        abilities += ability->CurrentLevel() + 1;
    auto stats = PlayerStatManager::Instance();
    JSONNode line;
    line.Set("moment", moment).Set("level", LevelProgressData::Instance()->GetCurrentLevel() + 1);
    line.Set("zone", campaign.unlockZoneIndex + 1);
    line.Set("bestWave", campaign.zoneDatas[size_t(campaign.unlockZoneIndex)].highestWave);
    line.Set("ship", ship->name).Set("shipLevel", ship->currentLevel + 1);
    line.Set("attack", stats->damage.Value()).Set("hull", stats->hp.Value());
    line.Set("slots", slots).Set("ranks", ranks).Set("abilities", abilities);
    line.Set("coins", Inventory::Instance()->Owned(ItemId::Coin));
    line.Set("gems", Inventory::Instance()->Owned(ItemId::Gem)).Set("won", DailyPlayer::HasWon());
    std::puts(line.ToString().c_str());
}

static void StartCampaignRun(bool inZoneBefore) {
    // Taps until the button is gone, so it doesn't matter which zone was selected before.
    while (Hand::TapIfThere("nextZoneButton"))
        ;
    if (inZoneBefore)
        Hand::TapIfThere("previousZoneButton");
    // Without enough energy no run starts. GoHome then finds the home screen at once, and PlayDay
    // still counts the attempt.
    if (EnergyData::Instance()->EnoughEnergyToPlay())
        Pilot::Tap("playGameButton");
}

// True if the last run was lost in the first half of the newest zone. The player then returns to the previous
// zone, where he earns more.
static bool LastRunEndedEarly() {
    // Doubles the wave instead of halving MaxWave, because integer division would round: with 15
    // waves, wave 7 counts as early (14 < 15), but 7 < 15 / 2 would be false.
    const ZoneData& zone = ConquerorData::Instance()->CurrentZone();
    return ConquerorData::Instance()->IsNewestZone() && zone.currentWave > 0 &&
           2 * zone.currentWave < zone.MaxWave();
}

static void StartDailyRun(const char* button) {
    if (ToolbarScaler::IsLocked(ToolBarType::Infinity))
        return;
    Hand::Tap("modes");
    // If the mode isn't offered, the screen of modes stays open, and the GoHome that follows in Do
    // closes it.
    if (FindControl(button))
        Pilot::Tap(button);
}

bool DailyPlayer::HasWon() { return ConquerorData::Instance()->zoneDatas.back().IsWon(); }

void DailyPlayer::PlayDay() {
    GoHome();
    RunErrands();
    bool outmatched = false;
    for (int run = 0; run < 3 && !HasWon(); ++run) {
        PrintStanding("start");
        Do([=] { StartCampaignRun(outmatched); });
        // Once set, this stays set for the day. A run in the previous zone makes LastRunEndedEarly
        // return false, which would otherwise send the player forward again.
        outmatched = outmatched || LastRunEndedEarly();
        RunErrands();
    }
    PrintStanding("start");
    Do([] { StartDailyRun("play-material"); });
    Do([] { StartDailyRun("play-gear"); });
    RunErrands();
    PrintStanding("evening");
}

void DailyPlayer::RunErrands() {
    using namespace Errands;
    // Each errand gets its own Do, so a lesson repeats only the errand that it interrupted. Gifts
    // come first, so their contents can be spent in the same round.
    for (auto errand : {TakeGifts, TakeRewards, VisitShop, TidyGear, SpendCoins})
        Do(errand);
}

// Does an errand and goes home. If a lesson interrupts the errand, plays the lesson and then starts the
// errand again.
void DailyPlayer::Do(const std::function<void()>& errand) {
    // GoHome runs after each attempt, also after an interrupted one, and plays the lesson there.
    // Other exceptions pass through and end the day.
    for (bool done = false; !done; GoHome()) {
        try {
            errand();
            done = true;
        } catch (const Hand::Interrupted&) {
        }
    }
}

// Taps what a waiting player must tap: the control of a lesson, a closed crate or the gift of the
// introduction. Returns false if there is nothing to tap.
static bool FollowLesson() {
    for (const char* wanted : {"target", "btnTapOpen", "tabToHideButton"})
        if (const Control control = FindControl(wanted))
            return Pilot::Tap(control), true;
    return false;
}

// Returns after three calm glances in a row, 30 frames apart, so a popup that appears late still
// gets noticed. The limit of 72,000 frames is 20 minutes at 60 frames a second.
void DailyPlayer::GoHome() {
    constexpr int kLongestRun = 20 * 3600, kGlance = 30; // frames
    for (int frame = 1, calmGlances = 0; calmGlances < 3; ++frame) {
        if (frame > kLongestRun)
            throw std::runtime_error("the player doesn't get home from " + Watchdog::Situation());
        const bool held = TutorialSystem::HoldsPlayer();
        if (!held && GameController::Initialized())
            pilot_.Play(GameController::Instance()->Ship());
        if (frame % kGlance == 0) {
            // FollowLesson stands first, so that it runs at each glance, even while a lesson holds
            // the player.
            const bool free = !FollowLesson() && !held && ToolbarScaler::Initialized() &&
                              Hand::ScreenAtRest() && Hand::TopScreen();
            calmGlances = free && Hand::TopScreen()->IsHome() ? calmGlances + 1 : 0;
            // Here a screen other than home is at rest on top, so it gets closed.
            if (free && !calmGlances)
                Hand::Dismiss();
        }
        Pilot::PlayFrame();
    }
}
