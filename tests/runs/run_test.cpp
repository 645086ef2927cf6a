/*
 * Lets an automatic pilot play campaign runs to their end. One test wins and loses in turn and
 * checks that leaving the scene frees everything; the other plays each of the six zones.
 */
#include "combat/ship/ship_hitbox.h"
#include "engine/platform/pilot.h"
#include "pilot/auto_pilot.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/runs.h"

// Called in each frame, so a ship that has come back is protected too. A missing or dead ship is
// left alone.
static void PlayInvulnerable(AutoPilot& pilot, const Ref<ShipBase>& ship) {
    if (ship && !ship->IsDie())
        ship->characterHitbox->TurnOnInvulnerable(-1, false);
    pilot.Play(ship);
}

TEST_F(Runs, AreWonAndLostAndLeaveNothingBehind) {
    // The last win shows that a lost run doesn't spoil the next.
    for (GameState result : {GameState::Win, GameState::Lose, GameState::Win}) {
        Begin();
        AutoPilot pilot;
        bool over = Until(1200, [&] {
            Ref<ShipBase> ship = run->Ship();
            if (ship && result == GameState::Lose && run->Mode().CurrentWave() > 0)
                ship->characterHealth->SetCurrentHp(0);
            else
                PlayInvulnerable(pilot, ship);
            return IsOver();
        });
        // Released before the assertion, which may leave the test.
        Pilot::LetGo();
        ASSERT_TRUE(over);
        EXPECT_EQ(run->State(), result);
        Scenes::Load("Home");
        AdvanceFrame();
        EXPECT_FALSE(GameController::Initialized());
        EXPECT_EQ(PoolManager::InUse(), 0u);
    }
}

class CampaignZones : public Runs, public testing::WithParamInterface<int> {};

TEST_P(CampaignZones, CanBePlayedToTheirEnd) {
    // Parameters 1 to 6 become zone indexes 0 to 5.
    ConquerorData::Instance()->currentZoneIndex = GetParam() - 1;
    Begin();
    AutoPilot pilot;
    EXPECT_TRUE(Until(1500,
                      [&] {
                          if (Ref<ShipBase> ship = run->Ship()) {
                              PlayInvulnerable(pilot, ship);
                              // The ship is as strong as that of a player who has come this far.
                              ship->objectStat->atk.SetBaseValue(100 * (1 << GetParam()), true);
                          }
                          return IsOver();
                      }))
        << "the run hangs in wave " << run->Mode().CurrentWave() << " with " << run->gameLoader->EnemyCount()
        << " enemies";
}
// The end 7 is excluded. Attack doubles per zone, from 200 to 6400.
INSTANTIATE_TEST_SUITE_P(All, CampaignZones, testing::Range(1, 7));
