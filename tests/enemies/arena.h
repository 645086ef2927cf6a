#pragma once
// Where enemies are tried out: the field of all fights, with a ship on it that doesn't shoot. Use it as a fixture:
//
//     TEST_F(Arena, ...) { Spawn("enemies/e05-elite"); AdvanceSeconds(3); }
#include "combat/range.h"
#include "enemies/enemy_base.h"

class Arena : public testing::Test {
protected:
    Arena();
    void SpawnShip();                                                  // another run, after DeSpawnAll
    Ref<EnemyBase> Spawn(std::string_view path, float difficulty = 1); // as waves do
    static void Kill(CharacterBase& enemy);

    RangeRun run;
    Ref<GameLoader> loader;
    Ref<ShipBase> ship;
};
