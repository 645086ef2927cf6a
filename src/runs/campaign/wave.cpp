/*
 * Holds what the kinds of wave share: drawing the pickup limits, spawning a trap, making an offer
 * and changing the music. Subclasses supply the spawning itself and can replace the music and the
 * scaling of traps.
 */
#include "runs/campaign/wave.h"
#include "app/sound_manager.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "enemies/enemy_data.h"
#include "enemies/traps/trap_base.h"
#include "runs/campaign/wave_mode_controller.h"
#include "runs/field_keeper.h"

void ConquerorWaveSpawner::Prepare() {
    // One spawner serves all waves of its kind in a run, so what the last wave left over must go.
    budgets = {};
    budgets.wrench.number = waveData->rangeHealOrb.GetRandomValue();
    budgets.gear.number = waveData->rangeGear.GetRandomValue();
    budgets.material.number = waveData->rangeMaterial.GetRandomValue();
    budgets.reroll.number = waveData->rangeReroll.GetRandomValue();
}

void ConquerorWaveSpawner::SpawnTrap(const std::vector<int>& ids, const DifficultSpawnTrap& odds) {
    Ref<TrapBase> trap = GameLoader::Instance()->SpawnTrap<TrapBase>(
        EnemyData::Instance()->GetTrapRandom(ids, odds.Draw()), kOffField);
    // Without a trap, this turn is skipped and not tried again.
    if (!trap)
        return;
    ScaleTrap(*trap);
    trap->Initialize();
}
void ConquerorWaveSpawner::ScaleTrap(TrapBase& trap) const {
    trap.ChangedStatWithMultipler(controller->DifficultMultiple());
}

// Asks the offers in order and stops at the first whose Action returns true. That offer then holds
// onCompleted, and the run waits until it is called. If none accepts, or there is no ship, the run
// goes on at once.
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
    // PlayMusic is virtual, so the callback starts the music of the spawner's own kind.
    SoundManager::StopBackgroundMusic(true, 0.5f, {this, &ConquerorWaveSpawner::PlayMusic});
}
void ConquerorWaveSpawner::PlayMusic() {
    SoundManager::PlayBackgroundIngame({.fadein = true, .fadeDuration = 0.5f});
}
