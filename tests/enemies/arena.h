#pragma once
// A test fixture for enemies: the field of all fights, with a ship. The ship doesn't shoot until a boss or
// miniboss has flown in.
//
//     TEST_F(Arena, ...) { Spawn("enemies/e05-elite"); AdvanceSeconds(3); }
#include "combat/range.h"
#include "enemies/enemy_base.h"

class Arena : public testing::Test {
protected:
    Arena();
    // Starts another run. Call DeSpawnAll first, to end the last run.
    void SpawnShip();
    Ref<EnemyBase> Spawn(std::string_view path, float difficulty = 1); // spawns an enemy as a wave does
    static void Kill(CharacterBase& enemy);
    // Runs the game until `holds` is true, and returns the seconds that this took. The ship doesn't shoot.
    // Throws after 40 seconds.
    float Until(const std::function<bool()>& holds);

    RangeRun run;
    Ref<GameLoader> loader;
    Ref<ShipBase> ship;
};
