#include "enemies/arena.h"

class AttackOf : public Arena, public testing::WithParamInterface<const char*> {};

TEST_P(AttackOf, HurtsAShipThatStandsStill) {
    Random::Seed(3); // no shot in the dark: each of them can miss for a minute
    Spawn(GetParam());
    int hp = ship->characterHealth->CurrentHp();
    for (int second = 0; second < 60 && ship->characterHealth->CurrentHp() == hp; ++second)
        AdvanceSeconds(1);
    EXPECT_LT(ship->characterHealth->CurrentHp(), hp);
}
INSTANTIATE_TEST_SUITE_P(All, AttackOf,
                         testing::Values("enemies/e02-normal", "enemies/e03-normal", "enemies/e04-normal",
                                         "enemies/e05-normal", "enemies/e06-normal", "enemies/e07-normal",
                                         "enemies/e08-normal", "enemies/e09-normal", "enemies/e10-normal",
                                         "enemies/e11-normal", "enemies/e13-normal", "enemies/e14-normal",
                                         "enemies/e15-normal", "enemies/e16-normal", "enemies/e17-normal"));
