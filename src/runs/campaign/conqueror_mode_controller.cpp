/*
 * Runs a campaign game from its setup to the result popup, on top of the wave loop of
 * WaveModeController. Initialize sets the introduction flags, which later choose the panel, the
 * waves and the extra levels. Zone() supplies difficulty, background and progress, while
 * PlayedZone() supplies the waves; the two differ in a trial or the introduction. Win and Lose
 * both record progress and show the result, but in opposite order.
 */
#include "runs/campaign/conqueror_mode_controller.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_level.h"
#include "economy/new_tutorial_sytem_data.h"
#include "hangar/ship_data.h"
#include "hangar/timed_offers.h"
#include "runs/hud/combat_panel.h"
#include "runs/hud/result_popup.h"
#include "services/rate_us_data.h"
#include "services/tracking.h"
#include "ui/frames/layers.h"

MODE(Conqueror, ConquerorModeController);

ZoneData& ConquerorModeController::Zone() const { return ConquerorData::Instance()->CurrentZone(); }
ZoneData& ConquerorModeController::PlayedZone() const {
    return ConquerorData::Instance()->ZoneOfRun(gameManager->isTrial);
}

// A zone at 1.5 and a wave at 2 give 3. The base method reads waveSpawner, so this can't be called
// before the first wave has been set up.
float ConquerorModeController::DifficultMultiple() const {
    return Zone().difficultMultiplier * WaveModeController::DifficultMultiple();
}
// tools/balance/rules.py has the same formula: level_need.
int ConquerorModeController::ExpShipNeed(int level) const {
    // Level 1 needs 10 in each zone, because level - 1 cancels the zone's part. Level 3 needs 3 *
    // (2 * 1 + 5) + 5 = 26 in the first zone and 3 * (2 * 3 + 5) + 5 = 38 in the third.
    return level * ((level - 1) * (CurrentZoneIndex() + 1) + 5) + 5;
}

// ---- the beginning ----------------------------------------------------------------------------------------

void ConquerorModeController::Initialize() {
    auto campaign = ConquerorData::Instance();
    auto lessons = NewTutorialSytemData::Instance();
    campaign->IsTut = !lessons->finishTutorialIntroduce;
    // Copied before finishTutorialPlayGame is set below, so the run that sets it still has
    // IsTutPlayGame true.
    campaign->IsTutPlayGame = !lessons->finishTutorialPlayGame;
    if (lessons->finishTutorialIntroduce)
        lessons->finishTutorialPlayGame = true;

    BackgroundManager::Instance()->SetBackground(Zone().background);
}

Ref<CombatPanel> ConquerorModeController::OpenCombatPanel() const {
    if (!ConquerorData::Instance()->IsTut)
        return ModeController::OpenCombatPanel();
    Ref<Frame> introduction = IngameHUD::Instance()->Show("TutorialIntro");
    return introduction ? introduction->Get<CombatPanel>() : nullptr;
}

void ConquerorModeController::Start() {
    startTime_ = Clock::now;
    if (!ConquerorData::Instance()->IsTut)
        ConquerorData::Instance()->SetFirstTimePlay();
    StartRoutine(IDelayStartGame());
}

// Shows the banner of the first wave. After a second, WaveModeController::Start shows it again, so that it
// stays longer than the banners of later waves.
Routine ConquerorModeController::IDelayStartGame() {
    ShowNextWave();
    co_await Seconds(1);
    // Raises currentWaveIndex from -1 to 0 and gets the first spawner. Until then waveSpawner
    // isn't set.
    WaveModeController::Start();
}

// ---- waves ------------------------------------------------------------------------------------------------

Ref<ConquerorWaveData> ConquerorModeController::Wave(int index) const {
    // The index isn't checked here. It stays in range because INextWave stops at MaxWave(), which
    // counts the waves of the same PlayedZone().
    return PlayedZone().waveDatas[size_t(index)];
}
// ExpRate uses this after a loss: wave 3 of 10 gives a rate of 0.3.
void ConquerorModeController::OnStartWave() { Zone().currentWave = CurrentWave(); }

void ConquerorModeController::OnRemoveEnemy(int score) {
    WaveModeController::OnRemoveEnemy(score);
    // A score of 5 in a zone of difficulty 1.5 gives int(3.75) = 3. The fraction is lost for each
    // enemy, not once for the run.
    if (!gameManager->isTrial)
        AddPassExp(int(Zone().difficultMultiplier * float(score) * 0.5f));
}

bool ConquerorModeController::CountsDefeats() const {
    return waveSpawner->waveData->waveType == WaveType::Normal;
}

// In the introduction, the ship gains a level after the second and the fourth wave.
void ConquerorModeController::OnClearWave(ShipBase& ship) {
    if (ConquerorData::Instance()->IsTut && (CurrentWave() == 2 || CurrentWave() == 4))
        ship.shipLevel->AddExp(float(ExpShipNeed(ship.shipLevel->currentLevel)));
}

// ---- the end ----------------------------------------------------------------------------------------------

void ConquerorModeController::Win() {
    // The index counts from 0, so this is true from the fifth zone on. It is read before
    // SetNextUnlockZone can move the index.
    NewTutorialSytemData::Instance()->firstConditonInfinity = CurrentZoneIndex() > 3;
    ShowResult(true);
    auto campaign = ConquerorData::Instance();
    // Winning an older zone again, or a trial, opens nothing.
    if (!gameManager->isTrial && campaign->IsNewestZone())
        campaign->SetNextUnlockZone(); // last, because it changes the current zone
}

// Losing in wave 4 of 10 records 3 waves, or 4 if that wave was already cleared. The introduction
// records one less.
void ConquerorModeController::Lose() {
    IapPackData::Instance()->smartOffer.SetAppearing();
    // A lost run never counts the last wave, even if its boss has died just after the ship.
    ConquerorData::Instance()->CurrentZone().SetHighestWave(std::min(WavesCleared(), MaxWave() - 1),
                                                            ConquerorData::Instance()->IsTut);
    ShowResult(false);
}

void ConquerorModeController::ShowResult(bool isWin) {
    RateUsData::Instance()->SetTrigger(CurrentZoneIndex(), isWin);
    if (Ref<ResultPopup> popup = PopupHUD::Instance()->Show<ResultPopup>())
        popup->SetWin(isWin).SetWave(CurrentZoneIndex(), currentWaveIndex).OnClose(GoHome);
    // Tracking counts from 1 and the popup gets the raw indexes: zone index 2 and wave index 4 are
    // sent here as 3 and 5. This is sent even if no popup could be shown.
    Tracking::TrackingEventFinishGameInConqueror(ShipData::Instance()->CurrentShip(), CurrentZoneIndex() + 1,
                                                 currentWaveIndex + 1, revivedTimes_, Clock::now - startTime_,
                                                 isWin);
}
