#pragma once
// A run of the campaign: the zone's waves one after another. Between two of them cards are chosen and offers
// made. The introduction and a ship on trial are such runs too, with waves of their own.
#include "runs/campaign/conqueror_data.h"
#include "runs/game_controller.h"

class ConquerorModeController : public ModeController {
public:
    FIELDS(ModeController)

    int CurrentZoneIndex() const { return currentZoneIndex_; }
    GameMode Mode() const override { return GameMode::Conqueror; }
    float DifficultMultiple() const override;
    int ExpShipNeed(int level) const override;

    void Preload() override { Waves().PreloadIngame(); }
    void Initialize() override;
    void Start() override;
    void OnRemoveEnemy(int score) override;
    void CheckWinWave() override;
    bool CountsDefeats() const override;
    void NextWave() override;
    bool IsCompleted() const override { return CurrentWave() >= MaxWave(); }
    int CurrentWave() const override { return currentWaveIndex_ + 1; }
    int MaxWave() const override { return Waves().MaxWave(); }
    float ExpRate(bool isWin, bool) const override { return Zone().GetRate(isWin); }
    DropBudgets* Budgets() override { return &waveSpawner_->budgets; }
    int GetChipInIcon() const override { return waveSpawner_->GetChipInIcon(); }
    int GetChipInChest(EnemyType type, int numberIcon) const override {
        return waveSpawner_->GetChip(type, numberIcon);
    }
    bool CoinsGiveExp() const override { return waveSpawner_->waveData->waveType != WaveType::Bonus; }
    void OnPlayerRevive() override { ++revivedTimes_; }
    void Win() override;
    void Lose() override;

private:
    ZoneData& Zone() const;  // what it is worth
    ZoneData& Waves() const; // what is played in it

    // Each begins in the place of the one before.
    void Begin(Routine steps);
    Routine IDelayStartGame();
    Routine INextWave(float timeDelay);
    Routine EndWave();
    void PreNextWave();
    void StartSpawn();
    void ShowNextWave();

    void ShowResult(bool isWin);

    int currentWaveIndex_ = -1, currentZoneIndex_ = 0;
    Ref<ConquerorWaveSpawner> waveSpawner_;
    RoutineRef modeRoutine_;
    double startTime_ = 0;
    int revivedTimes_ = 0;
};
