/*
 * Plays a wave by spawning one angel and handing it the step that continues the run.
 */
#include "runs/campaign/support_wave.h"
#include "app/sound_manager.h"
#include "combat/game_loader.h"
#include "runs/campaign/wave_mode_controller.h"
#include "runs/offers/angel_boss.h"

ASSET(SupportConquerorWaveData);

Ref<ConquerorWaveSpawner> SupportConquerorWaveData::GetSpawner(Object& run) const {
    return SpawnerOf<SupportConquerorWaveSpawner>(run);
}

void SupportConquerorWaveSpawner::StartSpawn() {
    const auto& data = static_cast<const SupportConquerorWaveData&>(*waveData);
    // IsCompleted is false throughout, so CheckWinWave can't end this wave. Without the NextWave
    // callback the run would stay here.
    Spawn(data.angel, &GameLoader::Instance()->object)
        ->Init(false, {controller->gameManager.Find(), &GameController::NextWave});
}

void SupportConquerorWaveSpawner::PlayMusic() {
    SoundManager::PlayBackgroundSupport({.fadein = true, .fadeDuration = 0.5f});
}
