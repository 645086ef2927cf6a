/*
 * Spawns traps at a fixed interval until a randomly drawn time is over. StartSpawn sets the wave's
 * time, OnFrame counts it down together with the gap between traps, and its end leads to
 * CheckWinWave.
 */
#include "runs/campaign/trap_wave.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "runs/campaign/wave_mode_controller.h"

ASSET(TrapConquerorWaveData);

Ref<ConquerorWaveSpawner> TrapConquerorWaveData::GetSpawner(Object& run) const {
    return SpawnerOf<TrapConquerorWaveSpawner>(run);
}

void TrapConquerorWaveSpawner::StartSpawn() {
    const auto& data = static_cast<const TrapConquerorWaveData&>(*waveData);
    isStarted_ = true;
    spawnTimeCountdowner_.StartCountdown(float(data.waveTime.GetRandomValue()));
    // The run reuses this spawner, so a gap left from an earlier trap wave is cleared.
    timeSpawnTrapCD_ = {};
    if (Ref<ShipBase> ship = controller->gameManager->Ship())
        ship->shipAttack->ChangeStateShot(false);
}

void TrapConquerorWaveSpawner::OnFrame() {
    // Both countdowns stand still during a pause.
    if (!isStarted_ || controller->IsPaused())
        return;
    if (spawnTimeCountdowner_.IsTimeOut()) {
        // Clears isStarted_ first, so later frames don't call CheckWinWave again and restart
        // EndWave.
        EndSpawn();
        controller->CheckWinWave();
        return;
    }
    spawnTimeCountdowner_.Countdowning();
    timeSpawnTrapCD_.Countdowning();
    if (timeSpawnTrapCD_.IsCountdowning())
        return;
    const auto& data = static_cast<const TrapConquerorWaveData&>(*waveData);
    timeSpawnTrapCD_.StartCountdown(data.deltaTime);
    SpawnTrap(data.trapIds, data.trapDifficultPercents);
}
