#pragma once
// A run of the campaign, which plays the waves of a zone. The introduction and the trial of a ship are such
// runs, too, with waves of their own.
#include "runs/campaign/conqueror_data.h"
#include "runs/campaign/wave_mode_controller.h"

class ConquerorModeController : public WaveModeController {
public:
    FIELDS(WaveModeController)

    int CurrentZoneIndex() const override { return ConquerorData::Instance()->currentZoneIndex; }
    GameMode Mode() const override { return GameMode::Conqueror; }
    float DifficultMultiple() const override;
    int ExpShipNeed(int level) const override;

    void Preload() override { PlayedZone().PreloadIngame(); }
    void Initialize() override;
    Ref<CombatPanel> OpenCombatPanel() const override;
    void Start() override;
    void OnRemoveEnemy(int score) override;
    bool CountsDefeats() const override;
    int MaxWave() const override { return PlayedZone().MaxWave(); }
    float ExpRate(bool isWin, bool) const override { return Zone().GetRate(isWin); }
    DropBudgets* Budgets() override { return &waveSpawner->budgets; }
    int GetChipInIcon() const override { return waveSpawner->GetChipInIcon(); }
    int GetChipInChest(EnemyType type, int numberIcon) const override {
        return waveSpawner->GetChip(type, numberIcon);
    }
    bool CoinsGiveExp() const override { return waveSpawner->waveData->waveType != WaveType::Bonus; }
    void OnPlayerRevive() override { ++revivedTimes_; }
    void Win() override;
    void Lose() override;

protected:
    Ref<ConquerorWaveData> Wave(int index) const override;
    void OnChangeTypeWave() override { waveSpawner->OnChangeTypeWave(); }
    void OnStartWave() override;
    void OnClearWave(ShipBase& ship) override;

private:
    ZoneData& Zone() const;       // the zone that sets the run's difficulty and rewards
    ZoneData& PlayedZone() const; // the zone whose waves are played

    Routine IDelayStartGame();
    void ShowResult(bool isWin);

    double startTime_ = 0;
    int revivedTimes_ = 0;
};
