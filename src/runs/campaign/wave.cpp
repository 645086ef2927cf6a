#include "runs/campaign/wave.h"
#include "app/sound_manager.h"
#include "combat/ship/ship_base.h"
#include "runs/campaign/conqueror_mode_controller.h"

void ConquerorWaveSpawner::Prepare() {
    budgets = {};
    budgets.wrench.number = waveData->rangeHealOrb.GetRandomValue();
    budgets.gear.number = waveData->rangeGear.GetRandomValue();
    budgets.material.number = waveData->rangeMaterial.GetRandomValue();
    budgets.reroll.number = waveData->rangeReroll.GetRandomValue();
}

bool ConquerorWaveSpawner::IsPaused() const {
    GameState state = controller->gameManager->State();
    return state != GameState::Playing && state != GameState::Revive;
}

static void Offer(const std::vector<Ref<WaveCondition>>& offers, const Ref<ShipBase>& ship,
                  const Action<>& onCompleted) {
    for (const Ref<WaveCondition>& offer : offers)
        if (ship && offer && offer->Action(*ship, onCompleted))
            return;
    onCompleted();
}
void ConquerorWaveSpawner::PreStartActionPlay(Action<> onCompleted) {
    Offer(waveData->preStartCondition, controller->gameManager->Ship(), onCompleted);
}
void ConquerorWaveSpawner::PreEndActionPlay(Action<> onCompleted) {
    Offer(waveData->preEndCondition, controller->gameManager->Ship(), onCompleted);
}

void ConquerorWaveSpawner::OnChangeTypeWave() {
    SoundManager::StopBackgroundMusic(true, 0.5f, {this, &ConquerorWaveSpawner::PlayMusic});
}
void ConquerorWaveSpawner::PlayMusic() { SoundManager::PlayBackgroundIngame(false, true, 0.5f); }
