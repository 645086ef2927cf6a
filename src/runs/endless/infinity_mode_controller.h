#pragma once
// A run without an end. Each boss that dies makes everything twice as strong. A wave has five turns. Coins
// give score, and so does each enemy that dies or flies away. A turn ends when the score is high enough.
// While a miniboss or boss is there, only its own death gives score.
#include "runs/turn_mode.h"

class InfinityModeController : public TurnModeController {
public:
    FIELDS(TurnModeController)

    GameMode Mode() const override { return GameMode::Infinity; }
    float DifficultMultiple() const override { return currentInfinityMultipler_; }

    void Initialize() override;
    Ref<CombatPanel> OpenCombatPanel() const override;
    void Start() override;
    void NextWave() override;
    void OnRemoveEnemy(int score) override;
    void OnTakeScore(int score) override;
    void OnLevelUp() override;
    float ExpRate(bool isWin, bool isSkiped) const override;
    void Win() override { ShowResult(); }
    void Lose() override;

    int CalculateRankPoint() const; // the score; a score under 10 counts half
    // Raises the score that ends the current turn.
    void AddScoreNeedBeforeDefeatBoss(int score) { scoreNeed_ += score; }

protected:
    const TurnWaveData& Data() const override;
    const DifficultTierData& Odds() const override;
    float ExpMultipler() const override { return offsetInfinityMultiple_; }
    int DrawLimit() const override { return Data().DrawLimit(15, 20); }
    int MaxPercentSpawnTrap() const override { return 20; }
    int TrapsAtOnce(const DifficultSpawnTrap&) const override { return 1; }
    void OnNextTurn() override;
    void OnMinibossDie() override;
    void OnBossSpawn() override { ResetTurns(); }
    void OnBossDie() override { NextWave(); }

private:
    Routine INextWave();
    void ShowResult();
    void SetCurrentScore(int score);

    float currentInfinityMultipler_ = 1;
    float offsetInfinityMultiple_ = 1; // the run's difficulty when the ship gained its last level
    int currentScore_ = 0, scoreNeed_ = 100;
};
