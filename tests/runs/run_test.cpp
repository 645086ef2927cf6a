#include "combat/effects/character_skill.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_stat.h"
#include "debug/auto_pilot.h"
#include "economy/inventory.h"
#include "enemies/enemy_base.h"
#include "engine/frame.h"
#include "engine/platform/pilot.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/game_controller.h"
#include "tutorial/new_tutorial_sytem_data.h"
#include <gtest/gtest.h>

// Runs in the battle's own scene.
class Runs : public testing::Test {
protected:
    Runs() { NewTutorialSytemData::Instance()->FinishTutorials(); }

    void Begin() {
        Scenes::Load("GamePlay");
        AdvanceFrame();
        run = GameController::Instance();
    }
    template <class F> bool Until(float seconds, F done) {
        for (int frame = 0; frame < seconds * 60; ++frame) {
            if (done())
                return true;
            AdvanceFrame();
        }
        return false;
    }
    void BeginWave(int wave) {
        ASSERT_TRUE(Until(300, [&] {
            if (run->gameLoader->EnemyCount() > 0 && run->Mode().CurrentWave() < wave)
                KillAll();
            return run->gameLoader->EnemyCount() > 0 && run->Mode().CurrentWave() == wave;
        }));
    }
    void KillAll() {
        for (const Ref<CharacterBase>& enemy : std::vector(run->gameLoader->enemies))
            enemy->characterHealth->SetCurrentHp(0);
    }
    bool IsOver() const { return run->State() == GameState::Win || run->State() == GameState::Lose; }

    Ref<GameController> run;
};

TEST_F(Runs, AreWonAndLostAndLeaveNothingBehind) {
    for (GameState result : {GameState::Win, GameState::Lose, GameState::Win}) {
        Begin();
        AutoPilot pilot;
        bool over = Until(600, [&] {
            Ref<ShipBase> ship = run->Ship();
            if (ship && result == GameState::Lose && run->Mode().CurrentWave() > 0) {
                ship->characterHealth->SetCurrentHp(0);
            } else if (ship && !ship->IsDie()) {
                ship->characterHitbox->TurnOnInvulnerable(-1, false);
                Pilot::Steer(pilot.Wish(*ship));
            }
            return IsOver();
        });
        Pilot::LetGo();
        ASSERT_TRUE(over);
        EXPECT_EQ(run->State(), result);
        Scenes::Load("Home");
        AdvanceFrame();
        EXPECT_FALSE(GameController::Initialized());
        EXPECT_EQ(PoolManager::InUse(), 0u);
    }
}
