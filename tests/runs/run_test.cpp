#include "combat/ship/ship_hitbox.h"
#include "debug/auto_pilot.h"
#include "engine/platform/pilot.h"
#include "runs/runs.h"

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
