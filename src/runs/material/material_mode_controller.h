#pragma once
// Waves with a time limit. The day of the week decides which waves come and what they pay. Zones on the field
// make the ship stronger or weaker. A lost run still pays for each cleared wave.
#include "runs/campaign/wave_mode_controller.h"
#include "runs/material/material_mode_data.h"

class MaterialModeController : public WaveModeController {
public:
    FIELDS(WaveModeController)

    GameMode Mode() const override { return GameMode::Material; }
    float GuardianMultiple() const override { return DifficultMultiple() * Info().multiDifficult; }
    int GuardianDraws(WaveType type) const override { return type == WaveType::Boss ? 10 : 15; }
    // tools/balance/rules.py has the same formula: level_need.
    int ExpShipNeed(int level) const override { return level * (level + 4) + 5; }
    int TimeLimit() const override { return Info().timeLimit; }
    int MaxWave() const override { return Info().maxWave; }
    int GetChipInIcon() const override { return ChipInIcon(GuardianMultiple()); }
    float ExpRate(bool, bool) const override { return 0; }
    const std::vector<ItemClaim>& RewardPerWave() const { return Reward().rewardPerWave; }

    void Preload() override;
    void Initialize() override;
    Ref<CombatPanel> OpenCombatPanel() const override;
    void Start() override;
    void Win() override { ShowResult(Reward().fullReward, 1); }
    void Lose() override { ShowResult(RewardPerWave(), std::max(WavesCleared(), 0)); }

protected:
    Ref<ConquerorWaveData> Wave(int index) const override { return Day().data[size_t(index)]; }
    bool TriesPreStartEvents() const override { return currentWaveIndex > 0; }
    void OnStartWave() override;
    void OnClearWave(ShipBase& ship) override;

private:
    const MaterialModeInfo& Info() const { return MaterialModeData::Instance()->GetInfo(); }
    const MaterialModeWeekData& Day() const { return MaterialModeData::Instance()->weekDatas[date_]; }
    const MaterialModeRewardInfo& Reward() const { return Info().reward[date_]; }
    void SpawnObstacles();
    void ShowResult(const std::vector<ItemClaim>& reward, int times);

    size_t date_ = 0; // the day of the week on which the run began
};
