#pragma once
// Helpers for the spawners of all modes: they keep the field full of enemies, choose the enemies that carry
// coins, and let traps fall at random moments. The spawner decides which enemies and traps come.
#include "foundation/countdowner.h"
#include "foundation/prelude.h"

// Enemies, traps and chests are spawned here, outside the field. Then each moves itself to its place on the
// border.
inline constexpr Vec2 kOffField{100, 100};

// Multiplies the stats of a newly spawned enemy or trap by `multipler`, and initializes it.
template <class T> Ref<T> BringIn(const Ref<T>& one, float multipler) {
    if (one) {
        one->ChangedStatWithMultipler(multipler);
        one->Initialize();
    }
    return one;
}

// The Preload functions fill the pools behind the loading screen. `ids` are positions in EnemyData, from 1.
void PreloadEnemies(const std::vector<int>& ids, int copies);
void PreloadMinibosses(const std::vector<int>& ids, int copies);
void PreloadBosses(const std::vector<int>& ids, int copies);
void PreloadTraps(const std::vector<int>& ids, int copies);
void PreloadChests(const std::vector<int>& ids, int copies);

class FieldKeeper {
public:
    void Begin(int limit);
    // Call it once a frame: it returns how many enemies to spawn now.
    int FreePlaces();
    void OnObjectRemove();      // call it when an enemy has gone: new enemies come sooner if few are left
    void ChooseEnemyDropChip(); // call it once a frame: each second, one more enemy gets coins

private:
    int limit_ = 1;
    Countdowner countdownSpawnEnemies_, chooseEnemyDropCountdowner_;
};

class TrapPlan {
public:
    void Begin(int count, int time);
    bool Due(float elapsed); // call it once a frame: true when the next trap must come

private:
    // Random times, not sorted. Each trap waits for the one before it in the list, so it can come later than
    // its time.
    std::vector<float> trapSpawnTimes_;
    size_t numberTrapSpawned_ = 0;
};
