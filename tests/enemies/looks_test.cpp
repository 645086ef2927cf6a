/*
 * Takes pictures of enemies for a person to look at; the tests here state no expectations of their
 * own. One test follows a single spawned enemy from its arrival to its death. The other sets up
 * motionless burning copies in rows, and then a spawned wave that moves. Both fix the random seed
 * and the picture size before they create an enemy, so that the pictures of two runs can be
 * compared.
 */
#include "checks.h"
#include "combat/effects/character_skill.h"
#include "enemies/arena.h"
#include "enemies/enemy_attack.h"
#include <cstdlib>

// Photographs some families while they fly in, attack and die: build/shots/<family>-1.png to -12.png
class Looks : public Arena, public testing::WithParamInterface<const char*> {};

TEST_P(Looks, ArePhotographed) {
    Random::Seed(5);
    Screen::SetTarget(nullptr, 540, 960);
    std::string family = GetParam();
    int picture = 0;
    auto photograph = [&] { Photograph(family + "-" + std::to_string(++picture)); };
    Ref<EnemyBase> enemy = Spawn("enemies/" + family);
    // Eleven pictures, from 1.4 to 5.4 seconds after the spawn. The twelfth follows after the
    // kill.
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

// Photographs burning enemies of every rank, burning guardians, and a burning wave: build/shots/fire*.png
TEST_F(Arena, PhotographsBurningEnemies) {
    Random::Seed(5);
    Screen::SetTarget(nullptr, 1080, 1920);
    std::vector<Ref<EnemyBase>> burning; // Initialize isn't called, so these enemies don't move
    auto burn = [&](const std::string& path, Vec2 place, int stack) {
        Ref<EnemyBase> enemy = Copy(LoadTemplate<EnemyBase>(path));
        enemy->transform.SetPosition(place);
        enemy->UpdateSize();
        // Without colliders, the copies can't touch each other while the frames before the picture
        // run.
        for (const Ref<Collider>& collider : enemy->object.AllInChildren<Collider>())
            collider->SetEnabled(false);
        for (int i = 0; i < stack; ++i)
            enemy->Get<CharacterSkill>()->AddCountdownEffect({{}, 1, 1, 10, stack});
        burning.push_back(enemy);
    };
    auto photograph = [&](const std::string& name) {
        // The fires of the copies last 1 second, so they still burn after this half second.
        AdvanceSeconds(0.5f);
        Photograph(name);
        // Empties the list while it destroys the copies, so the next picture begins without them.
        for (const Ref<EnemyBase>& enemy : std::exchange(burning, {}))
            enemy->object.Destroy();
    };
    float y = 14;
    for (const char* rank : {"normal", "elite", "champion"})
        for (std::string families : {"e01 e02 e03 e04 e05", "e07 e08 e11 e12 e14"}) {
            // The stack number selects both the family and the column. A name and its space take 4
            // letters: stack 3 starts at letter 8, which gives "e03" at x = 0.
            for (int stack = 1; stack <= 5; ++stack)
                burn(Format("enemies/{0}-{1}", families.substr(size_t(stack - 1) * 4, 3), rank),
                     {float(stack - 3) * 4, y}, stack);
            y -= 4.4f;
        }
    photograph("fire");
    burn("bosses/b01", {-4, 9}, 1);
    burn("bosses/b07", {4, 9}, 5);
    burn("bosses/b13", {0, -1}, 3);
    burn("minibosses/mb12", {-5, -9}, 2);
    burn("minibosses/mb03", {5, -9}, 5);
    photograph("fire-guardians");

    const char* crowd[] = {"e01-normal", "e03-normal", "e05-elite",
                           "e06-normal", "e11-elite",  "e12-champion"};
    for (int i = 0; i < 20; ++i) {
        Ref<EnemyBase> enemy = Spawn(Format("enemies/{0}", crowd[i % 6]), 1000);
        // The names repeat after 6 enemies and the stacks after 5, so equal enemies burn
        // differently: "e01-normal" gets 1, 2, 3 and 4 stacks.
        for (int stack = 0; stack <= i % 5; ++stack)
            enemy->characterSkill->AddCountdownEffect({{}, 100, 1, 10, 5});
    }
    AdvanceSeconds(4.5f);
    Photograph("fire-crowd");
}
