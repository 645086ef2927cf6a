#include "checks.h"
#include "enemies/arena.h"
#include "enemies/enemy_attack.h"
#include <cstdlib>

// Photographs of each family on its way, while it strikes and when it dies: build/shots/<family>-1.png to -12.png
class Looks : public Arena, public testing::WithParamInterface<const char*> {};

TEST_P(Looks, Right) {
    Random::Seed(5);
    Screen::SetTarget(nullptr, 540, 960);
    std::string family = GetParam();
    int picture = 0;
    auto photograph = [&] { Photograph(family + "-" + std::to_string(++picture)); };
    Ref<EnemyBase> enemy = Spawn("enemies/" + family);
    for (float pause : {1.4f, 0.4f, 0.4f, 0.4f, 0.4f, 0.4f, 0.4f, 0.4f, 0.4f, 0.4f, 0.4f}) {
        AdvanceSeconds(pause);
        photograph();
    }
    Kill(*enemy);
    AdvanceSeconds(0.14f);
    photograph();
}
INSTANTIATE_TEST_SUITE_P(Families, Looks,
                         testing::Values("e01-normal", "e02-normal", "e03-normal", "e04-normal", "e05-normal",
                                         "e06-normal", "e16-normal", "e17-normal"));
