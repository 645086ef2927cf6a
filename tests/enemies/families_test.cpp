#include "bosses/boss_base.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/view/background_manager.h"
#include "enemies/arena.h"
#include "engine/draw/screen.h"
#include <filesystem>
#include <map>
#include <set>

namespace fs = std::filesystem;

// All enemies, minibosses and bosses. They are found by their files, so a new family needs no new test. The
// files of a family begin with its number: "enemies/e05", "enemies/e05-elite".
struct FamilyFiles {
    std::string name;
    std::vector<std::string> files;
    friend void PrintTo(const FamilyFiles& family, std::ostream* out) { *out << family.name; }
};

static std::vector<FamilyFiles> AllFamilies() {
    std::map<std::string, std::vector<std::string>> families;
    for (std::string folder : {"enemies", "minibosses", "bosses"})
        for (const fs::path& path : fs::directory_iterator("assets/templates/" + folder)) {
            std::string file = path.stem(), name = file.substr(0, file.find('-'));
            if (std::isdigit(name.back()))
                families[name].push_back(folder + "/" + file);
        }
    std::vector<FamilyFiles> all;
    for (auto& [name, files] : families) {
        std::ranges::sort(files); // the enemy itself comes first, then its ranks and parts
        all.push_back({name, std::move(files)});
    }
    return all;
}

class Family : public Arena, public testing::WithParamInterface<FamilyFiles> {
protected:
    static constexpr int kLongest = 60; // a state must end within this many seconds
    Family() {
        for (const std::string& file : GetParam().files)
            if (LoadTemplate(file)->Get<EnemyBase>()) // the other files are parts of an enemy
                ranks.push_back(file);
        ship->Get<ShipHitbox>()->invulnerableCheat = true;
        // Stops the sky's decorations, because they use random numbers: these would change what the enemies
        // do.
        FindLive<MoveBGController>()->object.SetActive(false);
    }

    std::vector<std::string> ranks;
    bool pauses = false; // true: Step pauses the game now and then

    void Step() {
        // Stops the ship's fire, which a boss may have switched on.
        ship->Get<ShipAttack>()->ChangeStateShot(false);
        AdvanceFrame();
        if (pauses && ++steps_ % 37 == 0)
            ExpectStandstill(*loader, 2);
    }

    // Waits for `peace` seconds, and then hits each enemy three times a second. An enemy dies after `hits`
    // hits. Ends when all enemies are dead, or when `creature` is in the state `until`. Returns all states
    // that `creature` was in.
    std::set<std::string_view> Live(int peace, int hits, std::string_view until = {}) {
        std::set<std::string_view> seen;
        std::string_view state;
        int since = 0;
        Ref<BossBase> boss = creature->Get<BossBase>();
        bool raged = false;
        for (int frame = 0; !loader->enemies.empty(); ++frame) {
            std::string_view now = creature->stateController.CurrentState();
            if (now == until)
                return seen;
            if (now != state) {
                seen.insert(state = now);
                since = frame;
            }
            if (bool rage = boss && boss->isInRageStatus; std::exchange(raged, rage) < rage)
                ++rages;
            if (frame - since > kLongest * 60 || frame > 5 * kLongest * 60) {
                ADD_FAILURE() << "it lives for " << frame / 60 << " seconds, since second " << since / 60
                              << " in the state " << state;
                loader->DespawnAllEnemy(true);
            }
            // Hits all children of the field, because `loader->enemies` doesn't list all minions.
            if (frame > peace * 60 && frame % 20 == 0)
                for (const Ref<Object>& thing : loader->content->object.Children())
                    if (Ref<CharacterBase> enemy =
                            thing && thing->Active() ? thing->Get<CharacterBase>() : nullptr)
                        Hurt(*enemy, hits, frame / 20);
            Step();
        }
        seen.insert(creature->stateController.CurrentState());
        return seen;
    }
    // Hits one part of the creature. `turn` selects the part.
    void Hurt(CharacterBase& creature, int hits, int turn) {
        auto parts = creature.object.AllInChildren<IHitbox>(false);
        HitInfor hit;
        hit.SetInfor(creature.characterStat->maxHP.Value() / hits + 1);
        parts[size_t(turn) % parts.size()]->TakeHit(hit, creature.transform.Position());
    }

    struct Moment {
        std::string state; // the states of all enemies on the field
        Vec2 place;
        size_t things; // number of pooled objects in use: the enemy, its bullets, its blasts
        std::string looks;
    };
    void Come(const std::string& rank) {
        Random::Seed(3);
        rages = 0;
        creature = Spawn(rank);
    }
    // Spawns the enemy and records its first 6 seconds.
    std::vector<Moment> Watch(const std::string& rank) {
        Come(rank);
        std::vector<Moment> life;
        for (int i = 0; i < 60; ++i) {
            std::string state;
            for (const Ref<CharacterBase>& enemy : loader->enemies)
                state += enemy->stateController.CurrentState();
            life.push_back({state, creature->transform.Position(), PoolManager::InUse(), Looks()});
            for (int frame = 0; frame < 6; ++frame)
                Step();
        }
        return life;
    }
    // Describes the enemy's visible parts: their places, scales, opacity, flashes and spins.
    std::string Looks() {
        std::ostringstream looks;
        for (const Ref<Sprite>& part : creature->object.AllInChildren<Sprite>(false)) {
            if (!part->Enabled())
                continue;
            auto round = [](float number) { return std::lround(number * 50); };
            Vec2 place = part->transform.LocalPosition(), scale = part->transform.LocalScale();
            looks << part->object.name.Text() << ' ' << round(place.x) << ' ' << round(place.y) << ' '
                  << round(scale.x) << ' ' << round(scale.y) << ' ' << round(part->color.a) << ' '
                  << round(part->flash) << '\n';
        }
        for (const Ref<Body>& part : creature->object.AllInChildren<Body>(false))
            looks << part->object.name.Text() << " spins " << part->spin << '\n';
        return looks.str();
    }
    // True if an enemy that the pool reuses still remembers the last attack of its earlier life. Its first
    // new attack can then differ.
    bool Remembers() const { return GetParam().name == "e06" || creature->type >= EnemyType::Boss; }
    Ref<EnemyBase> creature;
    size_t rages = 0; // how often the boss has raged since it was spawned

    void ExpectAllInTheirPools() {
        for (int frame = 0; frame < kLongest * 60 && PoolManager::InUse(); ++frame)
            Step();
        loader->content->object.EachChild([](const Object& left) {
            if (left.Active())
                ADD_FAILURE() << left.name.Text() << " is left over";
        });
    }

private:
    int steps_ = 0;
};

TEST_P(Family, PassesThroughAllItsStatesAndLeavesNothingBehind) {
    for (const std::string& rank : ranks) {
        SCOPED_TRACE(rank);
        Come(rank);
        std::set<std::string_view> seen = Live(20, 50);
        Ref<BossBase> boss = creature->Get<BossBase>();
        EXPECT_EQ(rages, boss ? boss->phases.size() - 1 : 0);
        ExpectAllInTheirPools();
        Come(rank);
        seen.merge(Live(0, 10));
        ExpectAllInTheirPools();
        for (std::string_view state : creature->stateController.AllStates())
            EXPECT_TRUE(seen.contains(state)) << "it never was in the state " << state;
    }
}

TEST_P(Family, StandsStillInAPause) {
    Screen::SetTarget(nullptr, 540, 960);
    Come(ranks.front());
    pauses = true;
    Live(20, 50);
}

// An enemy from the pool must behave like a new enemy. The test first kills or removes the enemy, in each of
// its states.
TEST_P(Family, BeginsItsNextLifeLikeTheFirst) {
    const std::string& rank = ranks.front();
    std::vector<Moment> first = Watch(rank);
    Object* copy = &creature->object;
    loader->DespawnAllEnemy(true);
    ExpectAllInTheirPools();
    Come(rank);
    for (std::string_view state : Live(20, 50))
        for (bool killed : {true, false}) {
            SCOPED_TRACE((killed ? "killed in the state " : "removed in the state ") + std::string(state));
            Come(rank);
            Live(20, 50, state);
            AdvanceFrames(12);
            if (!killed)
                loader->DespawnAllEnemy(true);
            do { // a loop, because the death of an enemy may spawn others
                for (const Ref<CharacterBase>& enemy : std::vector(loader->enemies))
                    Kill(*enemy);
                AdvanceFrame();
            } while (!loader->enemies.empty());
            ExpectAllInTheirPools();
            std::vector<Moment> again = Watch(rank);
            ASSERT_EQ(&creature->object, copy);
            for (size_t i = 0; i < first.size(); ++i) {
                if (Remembers() && first[i].state.find("Attack") != std::string::npos)
                    break;
                SCOPED_TRACE("after " + std::to_string(i) + " tenths of a second");
                ASSERT_EQ(again[i].state, first[i].state);
                ASSERT_LT(Distance(again[i].place, first[i].place), 0.01f);
                ASSERT_EQ(again[i].things, first[i].things);
                ASSERT_EQ(again[i].looks, first[i].looks);
            }
            loader->DespawnAllEnemy(true);
            ExpectAllInTheirPools();
        }
}

INSTANTIATE_TEST_SUITE_P(All, Family, testing::ValuesIn(AllFamilies()),
                         [](const auto& family) { return family.param.name; });
