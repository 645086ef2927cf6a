/*
 * Runs a timed wave of enemies and traps. Prepare draws the wave's numbers, StartSpawn hands them
 * to the timer, the keeper and the trap plan, and OnFrame refills free places until the time is
 * out. Prepare must therefore come before StartSpawn.
 */
#include "runs/campaign/basic_wave.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "enemies/enemy_data.h"
#include "foundation/random_helper.h"
#include "runs/campaign/wave_mode_controller.h"

ASSET(SetEventWaveData);
ASSET(BasicConquerorWaveData);

Ref<ConquerorWaveSpawner> BasicConquerorWaveData::GetSpawner(Object& run) const {
    return SpawnerOf<BasicConquerorWaveSpawner>(run);
}

void BasicConquerorWaveSpawner::Prepare() {
    ConquerorWaveSpawner::Prepare();
    const BasicConquerorWaveData& data = Data();
    // Clears the shares of an earlier Prepare, since the new set may not name all four values.
    std::ranges::fill(events_, 0.0f);
    if (Ref<SetEventWaveData> set = RandomHelper::RandomInCollection(data.setEventRules))
        for (const EventWaveInfo& rule : set->eventRules)
            events_[size_t(rule.eventData)] = rule.value;
    float more = 1 + events_[size_t(EventWaveData::LimitEventWaveData)];
    // Rounds up, so a small share still adds an enemy: a limit of 6 with a share of 0.2 gives 7.2,
    // so 8.
    limit_ = int(std::ceil(more * float(data.configModeWaves.limitRange.GetRandomValue())));
    time_ = data.configModeWaves.timeRange.GetRandomValue();

    // tools/balance/rules.py has the same formula: coin_icons.
    int chip = data.rangeChip.GetRandomValue();
    int zone = controller->CurrentZoneIndex() + 1;
    // Coins per pickup grow with the zone, and the number of pickups follows from them. With zone
    // 2, 30 coins and 15 seconds, a pickup holds 60 / 15 = 4 coins, and 30 / 4 gives 8 pickups.
    // The minimum of 1 keeps the next division valid when no coins are drawn.
    chipInIcon_ = std::max(1, int(std::ceil(float(zone * chip) / float(time_))));
    budgets.icon.number = int(std::ceil(float(chip) / float(chipInIcon_)));
}

void BasicConquerorWaveSpawner::StartSpawn() {
    isStarted_ = true;
    spawnTimeCountdowner_.StartCountdown(float(time_));
    keeper_.Begin(limit_);
    traps_.Begin(Data().trapDifficultPercents.limitTrap, time_);
    if (Ref<ShipBase> ship = controller->gameManager->Ship())
        ship->shipAttack->ChangeStateShot(true);
}

bool BasicConquerorWaveSpawner::IsCompleted() const {
    // The field can be empty for a moment between two spawns, so an empty field counts only after
    // the time is out.
    return spawnTimeCountdowner_.IsTimeOut() && GameLoader::Instance()->EnemyCount() == 0;
}

void BasicConquerorWaveSpawner::OnFrame() {
    // Returns before the countdown moves, so a pause doesn't use up the wave's time.
    if (!isStarted_ || controller->IsPaused() || spawnTimeCountdowner_.IsTimeOut())
        return;
    const BasicConquerorWaveData& data = Data();
    // Spawns no enemies in a wave that has only traps.
    for (int places = data.enemyIds.empty() ? 0 : keeper_.FreePlaces(); places > 0; --places)
        SpawnEnemy(EnemyData::Instance()->GetEnemyBaseRandom(data.enemyIds, data.difficultPercents.Draw()));
    spawnTimeCountdowner_.Countdowning();
    keeper_.ChooseEnemyDropChip();
    if (!data.trapIds.empty() && traps_.Due(float(time_) - spawnTimeCountdowner_.Countdown()))
        SpawnTrap(data.trapIds, data.trapDifficultPercents);
    if (data.enemyIds.empty()) // without enemies, no enemy's death can end the wave
        controller->gameManager->CheckWinWave();
}

void BasicConquerorWaveSpawner::SpawnEnemy(const Template<EnemyBase>& original) {
    Ref<EnemyBase> enemy = GameLoader::Instance()->SpawnEnemy<EnemyBase>(original, kOffField);
    if (!enemy)
        return;
    // The names follow the order of EventWaveData. Prepare has already used `limit`.
    auto [atk, hp, size, limit] = events_;
    enemy->ChangedStatWithMultipler(controller->DifficultMultiple());
    enemy->ChangeStatWithEventValue(1 + atk, 1 + hp, 1 + size);
    enemy->Initialize();
}
