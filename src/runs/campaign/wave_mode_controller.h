#pragma once
// A run that plays a list of waves. Between two waves, the player chooses cards and gets offers.
#include "runs/campaign/wave.h"
#include "runs/game_controller.h"

class ShipBase;

class WaveModeController : public ModeController {
public:
    FIELDS(ModeController)

    virtual int CurrentZoneIndex() const { return 0; }
    // Multiplies the stats of bosses and minibosses.
    virtual float GuardianMultiple() const { return DifficultMultiple(); }
    // A wave picks a random boss or miniboss. If that one has already come in this run, the wave picks
    // another. This is the highest number of picks.
    virtual int GuardianDraws(WaveType) const { return 21; }
    float DifficultMultiple() const override { return waveSpawner->waveData->waveMultipler; }

    void Start() override { Begin(INextWave(0)); }
    void OnRemoveEnemy(int) override { waveSpawner->OnObjectRemove(); }
    void CheckWinWave() override;
    void NextWave() override;
    bool IsCompleted() const override;
    int CurrentWave() const override { return currentWaveIndex + 1; }

protected:
    virtual Ref<ConquerorWaveData> Wave(int index) const = 0;
    virtual void OnChangeTypeWave() {} // called when the new wave is of another kind than the last one
    virtual bool TriesPreStartEvents() const { return true; }
    virtual void OnStartWave() {} // called when the wave's spawner has started
    void ShowNextWave();
    virtual void OnClearWave(ShipBase& ship) { (void)ship; }

    int WavesCleared() const { return currentWaveIndex + isCleared_; }

    int currentWaveIndex = -1;
    Ref<ConquerorWaveSpawner> waveSpawner;

private:
    // Only one of these routines runs at a time: Begin stops the routine that is still running.
    void Begin(Routine steps);
    Routine INextWave(float timeDelay);
    Routine EndWave();
    void PreNextWave();
    void StartSpawn();
    bool IsLastWave() const { return CurrentWave() >= MaxWave(); }
    bool isCleared_ = false; // the current wave is over, and the next one isn't announced yet
    RoutineRef modeRoutine_;
};
