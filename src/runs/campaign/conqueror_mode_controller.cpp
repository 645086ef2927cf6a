#include "runs/campaign/conqueror_mode_controller.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_level.h"
#include "foundation/event_dispatcher.h"
#include "hangar/ship_data.h"
#include "liveops/rate_us_data.h"
#include "mods/choose_mod_popup.h"
#include "runs/hud/combat_panel.h"
#include "runs/hud/result_popup.h"
#include "services/tracking.h"
#include "tutorial/new_tutorial_sytem_data.h"
#include "ui/frames/layers.h"

MODE(Conqueror, ConquerorModeController);

ZoneData& ConquerorModeController::Zone() const {
    return ConquerorData::Instance()->zoneDatas[size_t(currentZoneIndex_)];
}
ZoneData& ConquerorModeController::Waves() const {
    return ConquerorData::Instance()->ZoneOfRun(currentZoneIndex_, gameManager->isTrial);
}

float ConquerorModeController::DifficultMultiple() const {
    return Zone().difficultMultiplier * waveSpawner_->waveData->waveMultipler;
}
int ConquerorModeController::ExpShipNeed(int level) const {
    return level * ((level - 1) * (currentZoneIndex_ + 1) + 5) + 5;
}

// ---- the beginning ----------------------------------------------------------------------------------------

void ConquerorModeController::Initialize() {
    auto campaign = ConquerorData::Instance();
    auto lessons = NewTutorialSytemData::Instance();
    campaign->IsTut = !lessons->finishTutorialIntroduce;
    campaign->IsTutPlayGame = !lessons->finishTutorialPlayGame;
    if (lessons->finishTutorialIntroduce)
        lessons->finishTutorialPlayGame = true;

    campaign->currentZoneIndex = currentZoneIndex_ = IngameData::currentZoneIndex;
    BackgroundManager::Instance()->SetBackground(Zone().background);
}

void ConquerorModeController::Start() {
    startTime_ = Clock::now;
    if (!ConquerorData::Instance()->IsTut)
        ConquerorData::Instance()->SetFirstTimePlay();
    Begin(IDelayStartGame());
}

// ---- from wave to wave ------------------------------------------------------------------------------------

void ConquerorModeController::Begin(Routine steps) {
    modeRoutine_.Stop();
    modeRoutine_ = StartRoutine(std::move(steps));
}

Routine ConquerorModeController::IDelayStartGame() {
    ShowNextWave();
    co_await Seconds(1);
    Begin(INextWave(0));
}

Routine ConquerorModeController::INextWave(float timeDelay) {
    co_await Seconds(timeDelay);
    co_await WhilePlaying();
    if (gameManager->IsWin()) {
        gameManager->Win();
        co_return;
    }
    ++currentWaveIndex_;
    Ref<ConquerorWaveSpawner> last = waveSpawner_;
    Ref<ConquerorWaveData> wave = Waves().waveDatas[size_t(currentWaveIndex_)];
    waveSpawner_ = wave->GetSpawner(object);
    waveSpawner_->controller = this;
    waveSpawner_->waveData = wave;
    waveSpawner_->Prepare();
    waveSpawner_->SetEnabled(true);
    if (waveSpawner_ != last)
        waveSpawner_->OnChangeTypeWave();
    ShowNextWave();
    co_await Seconds(1);
    co_await WhilePlaying();
    waveSpawner_->PreStartActionPlay({this, &ConquerorModeController::StartSpawn});
}

void ConquerorModeController::ShowNextWave() {
    if (Ref<CombatPanel> panel = gameManager->Combat())
        panel->ShowNextWave();
}

void ConquerorModeController::StartSpawn() {
    Zone().currentWave = CurrentWave();
    waveSpawner_->StartSpawn();
    EventDispatcher::Dispatch(EventKey::GameStartWaveParam{currentWaveIndex_});
}

void ConquerorModeController::OnRemoveEnemy(int score) {
    waveSpawner_->OnObjectRemove();
    if (gameManager->isTrial)
        return;
    AddPassExp(int(Zone().difficultMultiplier * float(score) * 0.5f));
}

bool ConquerorModeController::CountsDefeats() const {
    return waveSpawner_->waveData->waveType == WaveType::Normal;
}

void ConquerorModeController::CheckWinWave() {
    if (waveSpawner_->IsCompleted())
        Begin(EndWave());
}

Routine ConquerorModeController::EndWave() {
    waveSpawner_->EndSpawn();
    waveSpawner_->SetEnabled(false);
    Ref<CombatPanel> panel = gameManager->Combat();
    if (panel)
        panel->ShowClearWaveText();
    if (Ref<ShipBase> ship = gameManager->Ship()) {
        ship->shipAttack->ChangeStateShot(false);
        // The introduction gives a level after its second and fourth wave.
        if (ConquerorData::Instance()->IsTut && (CurrentWave() == 2 || CurrentWave() == 4))
            ship->shipLevel->AddExp(float(ExpShipNeed(ship->shipLevel->currentLevel)));
    }
    co_await Seconds(gameManager->isDroping ? 4 : 2);
    co_await WhilePlaying();
    if (panel && panel->CanChooseMod())
        ChooseModPopup::Open({this, &ConquerorModeController::PreNextWave});
    else
        PreNextWave();
}

void ConquerorModeController::PreNextWave() {
    if (waveSpawner_->IsCompleted()) // what an enemy left behind may still fight
        waveSpawner_->PreEndActionPlay({this, &ConquerorModeController::NextWave});
}
void ConquerorModeController::NextWave() { Begin(INextWave(0.5f)); }

// ---- the end ----------------------------------------------------------------------------------------------

void ConquerorModeController::Win() {
    auto campaign = ConquerorData::Instance();
    campaign->currentZoneIndex = currentZoneIndex_;
    if (!gameManager->isTrial && campaign->IsNewestZone())
        campaign->SetNextUnlockZone();
    NewTutorialSytemData::Instance()->firstConditonInfinity = currentZoneIndex_ > 3;
    ShowResult(true);
}

void ConquerorModeController::Lose() {
    ConquerorData::Instance()->CurrentZone().SetHighestWave(currentWaveIndex_,
                                                            ConquerorData::Instance()->IsTut);
    ShowResult(false);
}

void ConquerorModeController::ShowResult(bool isWin) {
    RateUsData::Instance()->SetTrigger(currentZoneIndex_, isWin);
    if (Ref<ResultPopup> popup = PopupHUD::Instance()->Show<ResultPopup>())
        popup->SetWin(isWin).SetWave(currentZoneIndex_, currentWaveIndex_).OnClose(GoHome);
    Tracking::SendEvent("end_conqueror", {{"result", int(isWin)},
                                          {"ship", ShipData::Instance()->CurrentShip()},
                                          {"zone", currentZoneIndex_ + 1},
                                          {"wave", currentWaveIndex_ + 1},
                                          {"revivedTimes", revivedTimes_},
                                          {"playTime", int(std::lrint(Clock::now - startTime_))}});
}
