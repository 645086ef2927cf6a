#pragma once
// A run that is a list of waves, one after another. Between two of them cards are chosen and offers made.
#include "runs/campaign/wave.h"
#include "runs/game_controller.h"

class ShipBase;

class WaveModeController : public ModeController {
public:
    FIELDS(ModeController)

    virtual int CurrentZoneIndex() const { return 0; }
    virtual float GuardianMultiple() const { return DifficultMultiple(); } // of bosses and minibosses
    float DifficultMultiple() const override { return waveSpawner->waveData->waveMultipler; }

    void Start() override { Begin(IDelayStartGame()); }
    void OnRemoveEnemy(int) override { waveSpawner->OnObjectRemove(); }
    void CheckWinWave() override;
    void NextWave() override { Begin(INextWave(0.5f)); }
    bool IsCompleted() const override { return CurrentWave() >= MaxWave(); }
    int CurrentWave() const override { return currentWaveIndex + 1; }

protected:
    virtual Ref<ConquerorWaveData> Wave(int index) const = 0;
    virtual void OnStartWave() {}
    virtual void OnClearWave(ShipBase& ship) { (void)ship; }

    int currentWaveIndex = -1;
    Ref<ConquerorWaveSpawner> waveSpawner;

private:
    // Each begins in the place of the one before.
    void Begin(Routine steps);
    Routine IDelayStartGame();
    Routine INextWave(float timeDelay);
    Routine EndWave();
    void PreNextWave();
    void StartSpawn();
    void ShowNextWave();
    RoutineRef modeRoutine_;
};
