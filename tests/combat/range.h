#pragma once
// A firing range for ships and weapons: two targets that don't move, one that shoots at the ship and one that
// rushes at it. Each target comes back a second after its death. Use it as a fixture:
//
//     TEST_F(Range, ...) { AdvanceSeconds(3); Photograph("three-seconds"); }
#include "checks.h"
#include "combat/character_base.h"
#include "combat/game_loader.h"
#include "combat/run.h"
#include "combat/ship/ship_base.h"
#include "engine/object/loader.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>

class RangeRun : public Run {
public:
    RangeRun() { Provide(*this); }
    ~RangeRun() override { Withdraw(*this); }
    GameState State() const override { return state; }
    bool IsWin() const override { return won; }
    bool IsTrial() const override { return trial; }
    int ExpShipNeed(int) const override { return 10; }
    void OnPlayerDie() override { ++deaths; }
    void OnShipInPlay() override { ++entrances; }
    void OnLevelUp() override { ++levels; }

    GameState state = GameState::Playing;
    bool won = false, trial = false;
    int deaths = 0, entrances = 0, levels = 0;
};

class RangeTarget : public CharacterBase {
public:
    int hp = 2000, damage = 100;
    FIELDS(CharacterBase, hp, damage)
    void OnCreate() override; // adds the components that range.json doesn't list
    void RemoveMe() override;

protected:
    const StateGraph& States() const override;
};

// Pauses the game for a moment. Fails if something moves or flickers meanwhile, or if a random number is drawn.
// In the first `settling` frames, changes of state that were due may still show.
void ExpectStandstill(const GameLoader& field, int settling = 1);

class Range : public testing::Test {
protected:
    explicit Range(std::string_view ship = "ships/ship1");
    void SpawnShip(); // starts another run
    void FlyIn();     // waits until the ship can be steered

    RangeRun run;
    Loader file{"tests/combat/range.json", "range"};
    Template<ShipBase> original;
    Ref<GameLoader> loader;
    Ref<ShipBase> ship;
};
