#include "combat/character_hitbox.h"
#include "combat/ship/ship_attack.h"
#include "enemies/arena.h"
#include <cstdlib>

class Danger : public Arena {
protected:
    static void Shoot(const CharacterBase& creature, int turn) {
        auto parts = creature.object.AllInChildren<IHitbox>(false);
        HitInfor hit;
        hit.SetInfor(creature.characterStat->maxHP.Value() / 50);
        parts[size_t(turn) % parts.size()]->TakeHit(hit, {});
    }
};

// For tools/balance: how often a ship that stands still is hit. DANGER=minibosses/mb05 names who is measured. A boss is shot down
// meanwhile, part by part, so that its rages count.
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
        Ref<EnemyBase> creature = Spawn(name);
        for (int frame = 0; frame < kSeconds * 60; ++frame) {
            if (creature->type == EnemyType::Boss && frame % 60 == 59)
                Shoot(*creature, frame / 60);
            ship->Get<ShipAttack>()->ChangeStateShot(false);
            AdvanceFrame();
        }
        loader->DespawnAllEnemy(true);
        loader->DespawnAllBullet();
    }
    std::printf("%s: %.2f hits a second, %d damage each\n", name, double(hits) / (kLives * kSeconds),
                hits ? damage / hits : 0);
}
