/*
 * Drives the loop of a run. INextWave readies a spawner and starts it, CheckWinWave begins EndWave
 * when the spawner has completed, and EndWave leads through cards and offers back to NextWave,
 * until the last wave ends in Win. The waiting steps share modeRoutine_, so beginning one cancels
 * the other.
 */
#include "runs/campaign/wave_mode_controller.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "foundation/event_dispatcher.h"
#include "runs/cards/choose_mod_popup.h"
#include "runs/hud/combat_panel.h"

void WaveModeController::Begin(Routine steps) {
    // Without this, the steps still waiting when a wave is skipped would go on and raise
    // currentWaveIndex a second time.
    modeRoutine_.Stop();
    modeRoutine_ = StartRoutine(std::move(steps));
}

// ---- a wave begins ----------------------------------------------------------------------------------------

void WaveModeController::NextWave() {
    if (waveSpawner)
        waveSpawner->EndSpawn(); // a developer can skip a wave that is still running
    Begin(INextWave(0.5f));
}

Routine WaveModeController::INextWave(float timeDelay) {
    co_await Seconds(timeDelay);
    co_await WhilePlaying();
    // Tested before the index rises: with 10 waves, index 9 gives 10 >= 10, and Wave is never
    // asked for index 10.
    if (IsLastWave()) {
        gameManager->Win();
        co_return;
    }
    ++currentWaveIndex;
    // Changes together with the index, so WavesCleared() holds steady: 2 + 1 becomes 3 + 0.
    isCleared_ = false;
    Ref<ConquerorWaveSpawner> last = waveSpawner;
    Ref<ConquerorWaveData> wave = Wave(currentWaveIndex);
    waveSpawner = wave->GetSpawner(object);
    waveSpawner->controller = this;
    // Must be set before Prepare, which draws its numbers from waveData.
    waveSpawner->waveData = wave;
    waveSpawner->Prepare();
    waveSpawner->SetEnabled(true);
    // Two waves of the same kind in a row share a spawner, so the music plays on.
    if (waveSpawner != last)
        OnChangeTypeWave();
    ShowNextWave();
    co_await Seconds(1);
    co_await WhilePlaying();
    if (TriesPreStartEvents())
        waveSpawner->PreStartActionPlay({this, &WaveModeController::StartSpawn});
    else
        StartSpawn();
}

void WaveModeController::ShowNextWave() {
    if (Ref<CombatPanel> panel = gameManager->Combat())
        panel->ShowNextWave();
}

void WaveModeController::StartSpawn() {
    waveSpawner->StartSpawn();
    OnStartWave();
    EventDispatcher::Dispatch(EventKey::GameStartWaveParam{currentWaveIndex});
}

// ---- a wave ends ------------------------------------------------------------------------------------------

bool WaveModeController::IsCompleted() const {
    // In the last wave a beaten boss is enough, even before the wave is cleared.
    return IsLastWave() && (isCleared_ || waveSpawner->IsBossBeaten());
}

void WaveModeController::CheckWinWave() {
    if (!waveSpawner->IsCompleted())
        return;
    isCleared_ = true;
    Begin(EndWave());
}

Routine WaveModeController::EndWave() {
    waveSpawner->EndSpawn();
    waveSpawner->SetEnabled(false);
    Ref<CombatPanel> panel = gameManager->Combat();
    if (panel)
        panel->ShowClearWaveText();
    if (Ref<ShipBase> ship = gameManager->Ship()) {
        ship->shipAttack->ChangeStateShot(false);
        OnClearWave(*ship);
    }
    co_await Seconds(gameManager->isDroping ? 4 : 2);
    co_await WhilePlaying();
    // No cards after the last wave, because the next step is Win.
    if (panel && panel->CanChooseMod() && !IsLastWave())
        ChooseModPopup::Open({this, &WaveModeController::PreNextWave});
    else
        PreNextWave();
}

void WaveModeController::PreNextWave() {
    isCleared_ = waveSpawner->IsCompleted(); // false if the last enemy has spawned new enemies
    // Otherwise nothing is started here, and the run waits for the next CheckWinWave that finds
    // the wave completed.
    if (isCleared_)
        waveSpawner->PreEndActionPlay({this, &WaveModeController::NextWave});
}
