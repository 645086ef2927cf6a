/*
 * Runs a wave of chests: StartSpawn sends the first batch, and OnFrame tops up the field after
 * each reload until the wave's time is out. IsCompleted looks only at the chests on the field, so
 * StartSpawn fills it at once; otherwise the wave would count as over before the first reload.
 */
#include "runs/campaign/bonus_wave.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "enemies/chest_base.h"
#include "enemies/enemy_data.h"
#include "foundation/random_helper.h"
#include "runs/campaign/wave_mode_controller.h"
#include "runs/field_keeper.h"

ASSET(BonusWaveData);

// Seconds between two refills of the field.
static constexpr float timeSpawnReload = 1;

void BonusWaveData::Check() const {
    // GetChip uses ranks 0 to 2 as an index without a check of its own.
    if (chipPercent.size() < 3)
        throw BadData("chipPercent needs a share for each of the three ranks");
}

Ref<ConquerorWaveSpawner> BonusWaveData::GetSpawner(Object& run) const {
    return SpawnerOf<BonusWaveSpawner>(run);
}

void BonusWaveSpawner::Prepare() {
    ConquerorWaveSpawner::Prepare();
    limit_ = Data().chestCount.GetRandomValue();
    maxChestInCamera_ = Data().maxChestInCamera.GetRandomValue();
    cChest_ = 0;
}

void BonusWaveSpawner::StartSpawn() {
    isStarted_ = true;
    spawnTimeCountdowner_.StartCountdown(float(Data().waveTime.GetRandomValue()));
    timeSpawnChestCD_.StartCountdown(timeSpawnReload);
    if (Ref<ShipBase> ship = controller->gameManager->Ship())
        ship->shipAttack->ChangeStateShot(true);
    Fill();
}

bool BonusWaveSpawner::IsCompleted() const { return GameLoader::Instance()->ChestCount() == 0; }

void BonusWaveSpawner::OnFrame() {
    if (!isStarted_ || controller->IsPaused() || spawnTimeCountdowner_.IsTimeOut())
        return;
    spawnTimeCountdowner_.Countdowning();
    timeSpawnChestCD_.Countdowning();
    if (timeSpawnChestCD_.IsCountdowning())
        return;
    timeSpawnChestCD_.StartCountdown(timeSpawnReload);
    Fill();
}

// Checks the limit only once, before it spawns several chests, so the wave can have a few more chests than
// the limit.
void BonusWaveSpawner::Fill() {
    // With a limit of 10, 10 chests spawned and 2 of 5 still on the field, this lets 3 more come,
    // 13 in all.
    if (cChest_ > limit_)
        return;
    for (int i = GameLoader::Instance()->ChestCount(); i < maxChestInCamera_; ++i) {
        int kind = RandomHelper::RandomWithPercent(Data().chestTypeRate);
        Ref<ObjectBase> chest =
            GameLoader::Instance()->SpawnChest(EnemyData::Instance()->GetChest(kind), kOffField);
        // Gives up the rest of this batch. cChest_ counts only chests that came, and the next
        // refill tries again.
        if (!chest)
            return;
        chest->Initialize();
        ++cChest_;
    }
}

int BonusWaveSpawner::GetChip(EnemyType type, int numberIcon) const {
    size_t rank = type == EnemyType::Champion ? 2 : type == EnemyType::Elite ? 1 : 0;
    // Takes the upper end of the coin range, not a random draw. A share of 0.5 of 30 coins over 4
    // pickups is 3.75, so each holds 4.
    return int(std::lround(Data().chipPercent[rank] * float(Data().rangeChip.endValue) / float(numberIcon)));
}
