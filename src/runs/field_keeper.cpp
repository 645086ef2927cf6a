/*
 * Fills the object pools before play, then paces what enters the field. FieldKeeper starts a delay
 * when an enemy goes, and FreePlaces runs it down and reports the gap once it is over. TrapPlan
 * draws its moments in advance and releases them one by one. Both need Begin before their calls in
 * each frame.
 */
#include "runs/field_keeper.h"
#include "combat/game_loader.h"
#include "enemies/chest_base.h"
#include "enemies/enemy_data.h"
#include "enemies/traps/trap_base.h"

// ---- filling the pools ------------------------------------------------------------------------------------

template <class T> static void Preload(const Template<T>& original, int copies) {
    original->PreloadIngame();
    RegisterPool(original, copies);
}
void PreloadEnemies(const std::vector<int>& ids, int copies) {
    for (int id : ids)
        for (const Template<EnemyBase>& rank : EnemyData::Instance()->Species(id).typeEnemies)
            Preload(rank, copies);
}
void PreloadMinibosses(const std::vector<int>& ids, int copies) {
    // GetMiniBossByIndex counts from 0, so id 1 asks for index 0. Bosses and chests work the same
    // way, while Species and Trap take the id itself.
    for (int id : ids)
        Preload(EnemyData::Instance()->GetMiniBossByIndex(id - 1), copies);
}
void PreloadBosses(const std::vector<int>& ids, int copies) {
    for (int id : ids)
        Preload(EnemyData::Instance()->GetBossByIndex(id - 1), copies);
}
void PreloadTraps(const std::vector<int>& ids, int copies) {
    for (int id : ids)
        for (const Template<TrapBase>& rank : EnemyData::Instance()->Trap(id).traps)
            Preload(rank, copies);
}
void PreloadChests(const std::vector<int>& ids, int copies) {
    for (int id : ids)
        Preload(EnemyData::Instance()->GetChest(id - 1), copies);
}

// ---- keeping the field full -------------------------------------------------------------------------------

void FieldKeeper::Begin(int limit) {
    limit_ = limit;
    // Clears any countdown left from before. If it had less time left than the new delay,
    // OnObjectRemove would keep it.
    countdownSpawnEnemies_ = {};
    OnObjectRemove();
    chooseEnemyDropCountdowner_.StartCountdown(1);
}

int FieldKeeper::FreePlaces() {
    countdownSpawnEnemies_.Countdowning();
    // With a limit of 10 and 7 enemies this gives 3. It is negative when the field holds more than
    // the limit.
    return countdownSpawnEnemies_.IsTimeOut() ? limit_ - GameLoader::Instance()->EnemyCount() : 0;
}

void FieldKeeper::OnObjectRemove() {
    // The delay grows with the crowd up to 3 seconds at the limit: 5 enemies of 10 give 1.5, and
    // an empty field gives 0.
    float delay = float(GameLoader::Instance()->EnemyCount()) / float(limit_) * 3;
    // A running countdown can only get shorter. With 2 seconds left, a delay of 1.5 replaces it
    // and one of 2.5 is ignored, so a series of deaths can't keep putting off the next enemies.
    if (countdownSpawnEnemies_.IsTimeOut() || delay < countdownSpawnEnemies_.Countdown())
        countdownSpawnEnemies_.StartCountdown(delay);
}

void FieldKeeper::ChooseEnemyDropChip() {
    chooseEnemyDropCountdowner_.Countdowning();
    if (chooseEnemyDropCountdowner_.IsCountdowning())
        return;
    chooseEnemyDropCountdowner_.StartCountdown(1);
    auto& enemies = GameLoader::Instance()->enemies;
    // This reorders GameLoader's own list, so nothing may rely on the order of the enemies or call
    // this while looping over them.
    std::shuffle(enemies.begin(), enemies.end(), Random::Generator());
    for (const Ref<CharacterBase>& character : enemies) {
        auto* enemy = As<EnemyBase>(*character);
        // Enemies already chosen are passed over. If nobody qualifies, the next try comes a second
        // later.
        if (enemy && !enemy->IsDie() && enemy->enableDropChip && !enemy->canDropChip) {
            enemy->canDropChip = true;
            return;
        }
    }
}

void TrapPlan::Begin(int count, int time) {
    trapSpawnTimes_.clear();
    for (int i = 0; i < count; ++i)
        trapSpawnTimes_.push_back(Random::Range(2.0f, float(time)));
    numberTrapSpawned_ = 0;
}

bool TrapPlan::Due(float elapsed) {
    // The size check must come first, since the index points past the end after the last trap. One
    // call releases one trap at most: with times 5 and 3, the first comes at 5 seconds and the
    // second on the next call.
    bool due = numberTrapSpawned_ < trapSpawnTimes_.size() && trapSpawnTimes_[numberTrapSpawned_] <= elapsed;
    numberTrapSpawned_ += due;
    return due;
}
