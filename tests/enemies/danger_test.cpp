#include "combat/character_hitbox.h"
#include "combat/ship/ship_attack.h"
#include "enemies/arena.h"
#include <cstdlib>

class Danger : public Arena {};

// For tools/balance: how often a ship that stands still is hit. DANGER=minibosses/mb05 names who is measured.
TEST_F(Danger, Measured) {
    const char* name = std::getenv("DANGER");
    if (!name)
        GTEST_SKIP();
    int hits = 0, damage = 0;
    ship->characterStat->maxHP.SetBaseValue(1000000000);
    ship->characterHealth->AddFullHP();
    ship->characterHitbox->onTakeHit.Add(&*loader, [&](int dealt) { ++hits, damage += dealt; });
    constexpr int kLives = 4, kSeconds = 45;
    for (int life = 0; life < kLives; ++life) {
        Spawn(name);
        for (int frame = 0; frame < kSeconds * 60; ++frame) {
            ship->Get<ShipAttack>()->ChangeStateShot(false);
            AdvanceFrame();
        }
        loader->DespawnAllEnemy(true);
        loader->DespawnAllBullet();
    }
    std::printf("%s: %.2f hits a second, %d damage each\n", name, double(hits) / (kLives * kSeconds),
                hits ? damage / hits : 0);
}
