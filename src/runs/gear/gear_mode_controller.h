#pragma once
// The gear mode: one long wave with a time limit. The wave has several turns. When enough enemies have died
// or flown away, the next turn begins, and it is 70 % harder. The player wins gear by beating the boss.
#include "runs/gear/gear_mode_data.h"

class GearModeController : public TurnModeController {
public:
    FIELDS(TurnModeController)

    GameMode Mode() const override { return GameMode::Gear; }
    float DifficultMultiple() const override { return Info().multiDifficult * currentGearModeMultipler_; }
    bool IsCompleted() const override { return IsBossBeaten(); }
    int TimeLimit() const override { return Info().timeLimit; }
    int GetChipInIcon() const override { return ChipInIcon(currentGearModeMultipler_); }
    float ExpRate(bool, bool) const override { return 0; }

    Ref<CombatPanel> OpenCombatPanel() const override;
    void Start() override;
    void NextWave() override {} // the mode has only one wave
    void OnRemoveEnemy(int score) override;
    void Win() override;
    void Lose() override { ShowResult({}); }

protected:
    const TurnWaveData& Data() const override { return GearModeData::Instance()->gearWaveData; }
    const DifficultTierData& Odds() const override {
        return *GearModeData::Instance()->gearWaveData.difficultTier;
    }
    float ExpMultipler() const override { return currentGearModeMultipler_; }
    int DrawLimit() const override { return Data().DrawLimit(18, 21); }
    int MaxPercentSpawnTrap() const override { return 10; }
    int TrapsAtOnce(const DifficultSpawnTrap& odds) const override { return odds.limitTrap; }
    void OnNextTurn() override;
    void OnBossDie() override;

private:
    const GearModeInfo& Info() const { return GearModeData::Instance()->GetInfo(); }
    Routine WinWithShip();
    void ShowResult(std::vector<Gear> won);

    float currentGearModeMultipler_ = 1;
    size_t eNeedIndex_ = 0;
    int currentEnemyDied_ = 0; // enemies that have died or flown away in the current turn
};
