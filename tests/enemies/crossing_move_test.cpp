/*
 * Steers a trap's CrossingMove by hand, through its flight in, a turn and a straight step.
 */
#include "enemies/arena.h"
#include "enemies/crossing_move.h"
#include "enemies/traps/trap_base.h"

TEST_F(Arena, ATrapCanBeSteered) {
    Ref<TrapBase> trap = loader->SpawnTrap<TrapBase>(LoadTemplate<TrapBase>("traps/t04"), {0, 0});
    trap->Initialize();
    AdvanceFrame();
    Ref<CrossingMove> move = trap->Get<CrossingMove>();
    trap->transform.SetPosition({0, 40});
    move->StartMoveAppear();
    int steps = 0;
    for (; steps < 1000 && !move->CompleteMoveToTarget(); ++steps)
        move->MoveFront();
    EXPECT_GT(steps, 0);
    EXPECT_LT(steps, 1000);

    move->Fly({0, 1}, 5);
    move->LookTarget(trap->transform.Position() + Vec2{-3, 0});
    // The target lies 90 degrees to the left, and one call turns only the share speedRotateLook *
    // Clock::delta of that.
    EXPECT_NEAR(trap->transform.Rotation(), 90 * move->speedRotateLook * Clock::delta, 0.01f);

    trap->transform.SetPosition({0, 0});
    // Only the direction counts: despite the length of 2, the speed stays 5.
    move->SetDirectionMove({2, 0});
    move->MoveDirect();
    EXPECT_NEAR(trap->transform.Position().x, 5 * Clock::delta, 0.001f);
}
