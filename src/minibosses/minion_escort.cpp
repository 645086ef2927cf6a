#include "minibosses/minion_escort.h"
#include "combat/game_loader.h"
#include "combat/run.h"

COMPONENT(MinionEscort);

void MinionEscort::PreloadIngame() {
    enemyTemplate->PreloadIngame();
    RegisterPool(enemyTemplate, 5);
}

void MinionEscort::Initialize() {
    limit_ = limitRange.GetRandomValue();
    curMultiplerValue_ = Run::Current().DifficultMultiple();
    countdownSpawn = {};
    enemies.clear();
}

void MinionEscort::Updating() {
    countdownSpawn.Countdowning();
    if (countdownSpawn.IsTimeOut())
        SpawnEnemies();
}

Ref<EnemyBase> MinionEscort::SpawnEnemy() {
    return GameLoader::Instance()->SpawnEnemy<EnemyBase>(enemyTemplate, spawnPosition);
}

void MinionEscort::SpawnEnemies() {
    for (int missing = limit_ - int(enemies.size()); missing > 0; --missing)
        if (Ref<EnemyBase> enemy = SpawnEnemy()) {
            enemy->ChangedStatWithMultipler(curMultiplerValue_);
            enemy->Initialize();
            enemy->onRemove.Add(this, &MinionEscort::OnEnemyRemove);
            enemies.push_back(enemy);
        }
}

void MinionEscort::OnEnemyRemove(EnemyBase& enemy) {
    // `enemies` still contains the enemy that has just died. So in an escort of 4, the delay is delaySpawn
    // after the first death, and 3/4 of it after the second.
    float delay = delaySpawn * float(enemies.size()) / float(limit_);
    if (countdownSpawn.IsTimeOut() || delay < countdownSpawn.Countdown())
        countdownSpawn.StartCountdown(delay);
    std::erase(enemies, &enemy);
    enemy.onRemove.Remove(this, &MinionEscort::OnEnemyRemove);
}
