#pragma once
// A run of the campaign: the zone's waves one after another. Between two of them cards are chosen and offers
// made. The introduction and a ship on trial are such runs too, with waves of their own.
#include "runs/campaign/wave.h"
#include "runs/game_controller.h"

class ConquerorModeController : public ModeController {
public:
    FIELDS(ModeController)

    int CurrentZoneIndex() const { return currentZoneIndex_; }
    ConquerorWaveInfo& CurrentWaveInfo() const { return *waveInfoes_[size_t(currentWaveIndex_)]; }

    GameMode Mode() const override { return GameMode::Conqueror; }
    float DifficultMultiple() const override;
    int ExpShipNeed(int level) const override;

    void Preload() override;
    void Initialize() override;
    void Start() override;
    void OnRemoveEnemy(int score) override;
    void CheckWinWave() override;
    bool CountsDefeats() const override;
    void NextWave() override;
    bool IsCompleted() const override { return CurrentWave() >= int(waveInfoes_.size()); }
    int CurrentWave() const override { return currentWaveIndex_ + 1; }
    void OnPlayerRevive() override { ++revivedTimes_; }
    void Win() override;
    void Lose() override;

private:
    // Each begins in the place of the one before.
    void Begin(Routine steps);
    Routine IDelayStartGame();
    Routine INextWave(float timeDelay);
    Routine EndWave();
    Routine WhilePlaying();
    void PreNextWave();
    void StartSpawn();
    void ShowNextWave();

    void ShowResult(bool isWin);

    std::vector<std::unique_ptr<ConquerorWaveInfo>> waveInfoes_; // drawn for this run
    int currentWaveIndex_ = -1, currentZoneIndex_ = 0;
    Ref<ConquerorWaveSpawner> waveSpawner_;
    RoutineRef modeRoutine_;
    double startTime_ = 0;
    int revivedTimes_ = 0;
};
