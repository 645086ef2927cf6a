#include "bosses/boss_attack.h"
#include "combat/range.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_hitbox.h"
#include "engine/object/kernel.h"

// Photographs of each attack, each rage and the death, in a fight: build/<boss>-<attack>-<tenths of a second>.png
class BossLooks : public testing::Test, public testing::WithParamInterface<const char*> {
protected:
    BossLooks() {
        Random::Seed(5);
        Screen::SetTarget(nullptr, 540, 960);
        Object& scene = file.MakeTemplate(*Kernel::MakeTemplate("tests", nullptr));
        file.ReadMore();
        file.Check();
        loader = Copy(scene)->GetInChildren<GameLoader>();
        loader->Initialize();
        loader->SpawnShip(LoadTemplate<ShipBase>("ships/ship1"), {0, -15});
        ship = loader->ship;
        ship->Get<ShipHitbox>()->invulnerableCheat = true;
    }
    void Photograph(std::string_view what, int tenth) {
        Screen::Save("build/" + std::string(GetParam()) + "-" + std::string(what) + "-" +
                     std::to_string(tenth) + ".png");
    }
    // Five pictures a second while `what` goes on, after the name of the running attack.
    template <class F> void Watch(F goesOn) {
        Symbol attack;
        for (int tenth = 0; goesOn() && !testing::Test::HasFatalFailure(); tenth += 2) {
            ASSERT_LT(tenth, 400);
            Ref<Skill> now = boss->bossAttack->currentAttack;
            if (Symbol name = now ? now->object.name : Symbol("moves"); name != attack) {
                attack = name;
                tenth = 0;
                ++part;
            }
            Photograph(std::to_string(part) + "-" + std::string(attack.Text()), tenth);
            AdvanceFrames(12);
        }
    }

    RangeRun run;
    Loader file{"tests/bosses/fight.json", "fight"};
    Ref<GameLoader> loader;
    Ref<ShipBase> ship;
    Ref<BossBase> boss;
    int part = 0;
};

TEST_P(BossLooks, Right) {
    auto original = LoadTemplate<BossBase>("bosses/" + std::string(GetParam()));
    original->PreloadIngame();
    boss = loader->SpawnEnemy<BossBase>(original, {});
    boss->ChangedStatWithMultipler(1);
    boss->enemyStat->maxHP.SetBaseValue(1000000); // nothing cuts its attacks short
    boss->Initialize();
    Ref<BossAttack> attack = boss->bossAttack;
    for (int phase = 0; phase < int(boss->phases.size()); ++phase) {
        size_t seen = 0;
        Ref<Skill> last;
        Watch([&] {
            if (attack->currentAttack && attack->currentAttack != last &&
                attack->currentAttack != attack->rageAttack) {
                last = attack->currentAttack;
                ++seen;
            }
            return seen < 4 || attack->currentAttack;
        });
        if (phase + 1 < int(boss->phases.size()))
            boss->characterHealth->HPReduce(boss->characterHealth->CurrentHp() * 4 / 10);
    }
    boss->characterHealth->SetCurrentHp(0);
    for (int tenth = 0; tenth < 50; tenth += 2) {
        Photograph("dies", tenth);
        AdvanceFrames(12);
    }
    EXPECT_EQ(ErrorCount(), 0);
}
INSTANTIATE_TEST_SUITE_P(All, BossLooks, testing::Values("b01"));
