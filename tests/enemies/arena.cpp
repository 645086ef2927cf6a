/*
 * Sets up the fights of the enemy tests: it copies the battle field, flies a ship in, and lets a
 * test spawn enemies and run frames until something holds. SpawnShip can be called again for
 * another run on the same field.
 */
#include "enemies/arena.h"
#include "combat/ship/ship_attack.h"
#include "hangar/ship_data.h"

Arena::Arena() {
    ShipData::Instance(); // creates ShipData, which provides the loadout
    loader = Copy(*LoadTemplate("battle/field"))->GetInChildren<GameLoader>();
    SpawnShip();
}

void Arena::SpawnShip() {
    loader->Initialize();
    loader->SpawnShip(LoadTemplate<ShipBase>("ships/ship1"), {0, -15});
    ship = loader->ship;
    while (ship->stateController.CurrentState() != "Idle")
        AdvanceFrame();
    ship->Get<ShipAttack>()->ChangeStateShot(false);
}

Ref<EnemyBase> Arena::Spawn(std::string_view path, float difficulty) {
    Ref<EnemyBase> enemy = loader->SpawnEnemy<EnemyBase>(LoadTemplate<EnemyBase>(path), {});
    enemy->ChangedStatWithMultipler(difficulty);
    enemy->Initialize();
    return enemy;
}

void Arena::Kill(CharacterBase& enemy) { enemy.characterHealth->SetCurrentHp(0); }

float Arena::Until(const std::function<bool()>& holds) {
    int frames = 0;
    for (; !holds(); ++frames) {
        if (frames > 60 * 40)
            throw std::runtime_error("the condition isn't true within 40 seconds");
        // This is repeated in every frame, because the ship starts to shoot by itself when a boss
        // has flown in.
        ship->Get<ShipAttack>()->ChangeStateShot(false);
        AdvanceFrame();
    }
    return float(frames) / 60;
}
