/*
 * Plays fights with minibosses and takes pictures at chosen moments for a person to look at.
 * Nothing here compares the pictures; without SHOTS=1 none are saved, but the fights still run and
 * errors in the log still fail the test. The fixed seed makes each fight repeatable, and the ship
 * is invulnerable so that it outlasts the fight.
 */
#include "checks.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_hitbox.h"
#include "enemies/arena.h"
#include "enemies/guardians/skill_attack.h"
#include <filesystem>
#include <set>

// Photographs each miniboss while it warns of each of its attacks, and twice while it strikes:
// build/shots/<miniboss>-<attack>-1.png to -3.png
class MinibossLooks : public Arena, public testing::WithParamInterface<std::string> {};

TEST_P(MinibossLooks, ArePhotographed) {
    Random::Seed(5);
    Screen::SetTarget(nullptr, 540, 960);
    ship->Get<ShipHitbox>()->invulnerableCheat = true;
    Spawn("minibosses/" + GetParam());
    std::set<std::string> seen;
    // 1800 frames are 30 seconds at 60 frames a second; the frames that pass between pictures come
    // on top.
    for (int frames = 0; frames < 60 * 30; ++frames) {
        ship->Get<ShipAttack>()->ChangeStateShot(false);
        AdvanceFrame();
        // Loops over a copy, because taking pictures advances the game, which can change the list
        // of enemies.
        for (const Ref<CharacterBase>& enemy : std::vector(loader->enemies)) {
            Ref<SkillAttack> attack = enemy->Get<SkillAttack>();
            if (!attack || !attack->currentAttack)
                continue;
            std::string name(attack->currentAttack->object.name.Text());
            if (!seen.insert(name).second)
                continue;
            for (int picture = 1; picture <= 3; ++picture) {
                AdvanceSeconds(0.8f);
                Photograph(Format("{0}-{1}-{2}", GetParam(), name, picture));
            }
        }
    }
}

// Keeps names of four characters, such as mb04, and so leaves out the folder "parts". The list is
// sorted because a directory has no fixed order.
static std::vector<std::string> Families() {
    std::vector<std::string> found;
    for (const auto& file : std::filesystem::directory_iterator("assets/templates/minibosses"))
        if (std::string name = file.path().stem(); name.size() == 4)
            found.push_back(name);
    std::sort(found.begin(), found.end());
    return found;
}
INSTANTIATE_TEST_SUITE_P(All, MinibossLooks, testing::ValuesIn(Families()),
                         [](const auto& miniboss) { return miniboss.param; });

// Photographs what minibosses do outside their skills: build/shots/mb01-*.png and mb03-*.png
class MinibossMoments : public Arena {
protected:
    void SetUp() override {
        Arena::SetUp();
        Random::Seed(5);
        Screen::SetTarget(nullptr, 540, 960);
        ship->Get<ShipHitbox>()->invulnerableCheat = true;
    }
    void PhotographAfter(float seconds, const std::string& name) {
        AdvanceSeconds(seconds);
        Photograph(name);
    }
};

TEST_F(MinibossMoments, TheTwinsRoamAndSplit) {
    Spawn("minibosses/mb01");
    PhotographAfter(2.5f, "mb01-twins");
    Kill(*loader->enemies.back());
    PhotographAfter(0.3f, "mb01-split");
    PhotographAfter(1.2f, "mb01-halves");
}

TEST_F(MinibossMoments, MB03BracesBeforeItsRush) {
    Ref<EnemyBase> mb03 = Spawn("minibosses/mb03");
    // Waits at most ten seconds for the state, so the test ends even if it never comes.
    for (int frames = 0; frames < 600 && mb03->stateController.CurrentState() != "Idle"; ++frames)
        AdvanceFrame();
    PhotographAfter(0, "mb03-brace-1");
    PhotographAfter(0.6f, "mb03-brace-2");
    PhotographAfter(0.5f, "mb03-brace-3");
}
