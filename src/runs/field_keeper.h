#pragma once
// What the spawners of all modes do alike: keep the field full of enemies, give one after another coins to carry,
// and let traps fall at random moments. Which ones come is the spawner's business.
#include "foundation/countdowner.h"
#include "foundation/prelude.h"

// Everything is spawned here, and then moves itself to its place on the border.
inline constexpr Vec2 kOffField{100, 100};

// Scales a newly spawned enemy or trap by `multipler` and starts it.
template <class T> Ref<T> BringIn(const Ref<T>& one, float multipler) {
    if (one) {
        one->ChangedStatWithMultipler(multipler);
        one->Initialize();
    }
    return one;
}

// These fill the pools for the catalogue ids (from 1) while the loading screen is up.
void PreloadEnemies(const std::vector<int>& ids, int copies);
void PreloadMinibosses(const std::vector<int>& ids, int copies);
void PreloadBosses(const std::vector<int>& ids, int copies);
void PreloadTraps(const std::vector<int>& ids, int copies);
void PreloadChests(const std::vector<int>& ids, int copies);

class FieldKeeper {
public:
    void Begin(int limit);
    // Once a frame: how many enemies are to come now.
    int FreePlaces();
    void OnObjectRemove();      // the fewer enemies are left, the sooner the field is refilled
    void ChooseEnemyDropChip(); // once a frame: another carrier each second

private:
    int limit_ = 1;
    Countdowner countdownSpawnEnemies_, chooseEnemyDropCountdowner_;
};

class TrapPlan {
public:
    void Begin(int count, int time);
    bool Due(float elapsed); // at most one a frame

private:
    std::vector<float> trapSpawnTimes_; // not sorted: an early time waits for those before it
    size_t numberTrapSpawned_ = 0;
};
