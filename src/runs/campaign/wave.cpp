#include "runs/campaign/wave.h"
#include "app/sound_manager.h"
#include "combat/ship/ship_base.h"
#include "runs/campaign/conqueror_mode_controller.h"

ConquerorWaveInfo::ConquerorWaveInfo(const ConquerorWaveData& data) : waveData(data) {
    wrench.number = data.rangeHealOrb.GetRandomValue();
    gear.number = data.rangeGear.GetRandomValue();
    material.number = data.rangeMaterial.GetRandomValue();
    reroll.number = data.rangeReroll.GetRandomValue();
}

static void Offer(const std::vector<Ref<WaveCondition>>& offers, const Ref<ShipBase>& ship,
                  const Action<>& onCompleted) {
    for (const Ref<WaveCondition>& offer : offers)
        if (ship && offer && offer->Action(*ship, onCompleted))
            return;
    onCompleted();
}
void ConquerorWaveSpawner::PreStartActionPlay(Action<> onCompleted) {
    Offer(controller->CurrentWaveInfo().waveData.preStartCondition, controller->gameManager->Ship(),
          onCompleted);
}
void ConquerorWaveSpawner::PreEndActionPlay(Action<> onCompleted) {
    Offer(controller->CurrentWaveInfo().waveData.preEndCondition, controller->gameManager->Ship(),
          onCompleted);
}

void ConquerorWaveSpawner::OnChangeTypeWave() {
    SoundManager::StopBackgroundMusic(true, 0.5f, {this, &ConquerorWaveSpawner::PlayMusic});
}
void ConquerorWaveSpawner::PlayMusic() { SoundManager::PlayBackgroundIngame(false, true, 0.5f); }
