/*
 * Runs a wave around one guardian: StartSpawn draws an id, gets its template from the wave's data
 * and brings it in. Prepare forgets the last guardian but keeps spawned_, so that later draws of
 * the same spawner can avoid ids that have already come.
 */
#include "runs/campaign/boss_wave.h"
#include "app/sound_manager.h"
#include "combat/game_loader.h"
#include "enemies/enemy_data.h"
#include "foundation/random_helper.h"
#include "runs/campaign/wave_mode_controller.h"
#include "runs/field_keeper.h"

ASSET(BossConquerorWaveData);
ASSET(MinibossConquerorWaveData);

Ref<ConquerorWaveSpawner> BossConquerorWaveData::GetSpawner(Object& run) const {
    return SpawnerOf<BossConquerorWaveSpawner>(run);
}
const Template<EnemyBase>& BossConquerorWaveData::Guardian(int id) const {
    // Ids count from 1 and the index from 0, so id 1 is index 0.
    return EnemyData::Instance()->GetBossByIndex(id - 1);
}

Ref<ConquerorWaveSpawner> MinibossConquerorWaveData::GetSpawner(Object& run) const {
    return SpawnerOf<MinibossConquerorWaveSpawner>(run);
}
const Template<EnemyBase>& MinibossConquerorWaveData::Guardian(int id) const {
    return EnemyData::Instance()->GetMiniBossByIndex(id - 1);
}

void GuardianWaveSpawner::Prepare() {
    ConquerorWaveSpawner::Prepare();
    guardian = {};
    // Rounds up: 95 coins at 10 a pickup make 10 pickups.
    budgets.icon.number =
        int(std::ceil(float(waveData->rangeChip.GetRandomValue()) / float(Data().chipInIcon)));
}

int GuardianWaveSpawner::DrawId() {
    int id = 0;
    // Draws again while the id has already come. When the draws run out, the last id stands even
    // if it is a repeat, so the loop ends although all ids are used.
    for (int draws = 0; draws < controller->GuardianDraws(waveData->waveType); ++draws) {
        id = RandomHelper::RandomInCollection(Data().Ids());
        if (std::ranges::find(spawned_, id) == spawned_.end())
            break;
    }
    spawned_.push_back(id);
    return id;
}

void GuardianWaveSpawner::StartSpawn() {
    guardian = GameLoader::Instance()->SpawnEnemy(Data().Guardian(DrawId()), kOffField);
    if (!guardian) {
        LogError("No boss or miniboss was spawned for the wave " + std::string(waveData->name.Text()));
        // Without a guardian, no death would prompt this check.
        controller->CheckWinWave();
        return;
    }
    BringIn(guardian, controller->GuardianMultiple())->canDropChip = true;
}

bool GuardianWaveSpawner::IsCompleted() const { return GameLoader::Instance()->EnemyCount() == 0; }
void GuardianWaveSpawner::PlayMusic() {
    SoundManager::PlayBackgroundBoss({.fadein = true, .fadeDuration = 0.5f});
}
