/*
 * Plays a whole fight for each boss family and takes pictures of it. For each phase the test sets
 * the health just above the milestone, lets one more point go, and then watches which attack is
 * running, one look a second. The fixture turns these looks into numbered file names and moves the
 * time forward. A boss that gets stuck fails the test, even if no pictures are asked for.
 */
#include "bosses/boss_attack.h"
#include "checks.h"
#include "combat/range.h"
#include "combat/ship/ship_hitbox.h"
#include "engine/object/kernel.h"
#include <filesystem>
#include <set>

// Photographs a fight once a second: the boss's entrance, each attack, the rages and the boss's death. The
// pictures are called build/shots/<boss>-<part of the fight>-<attack>-<seconds since the attack began>.png
class BossLooks : public testing::Test, public testing::WithParamInterface<std::string> {
protected:
    // The seed comes first, so that a rerun makes the same random choices. The scene file has to
    // be read to its end and checked before the copy is made, and the loader initialized before it
    // can spawn the ship.
    BossLooks() {
        Random::Seed(5);
        Screen::SetTarget(nullptr, 540, 960);
        Object& scene = file.MakeTemplate(*Kernel::MakeTemplate("tests", nullptr));
        file.ReadMore();
        file.Check();
        loader = Copy(scene)->GetInChildren<GameLoader>();
        loader->Initialize();
        loader->SpawnShip(LoadTemplate<ShipBase>("ships/ship1"), {0, -15});
        loader->ship->Get<ShipHitbox>()->invulnerableCheat = true;
    }
    // Another name starts a new part and sets the picture number back to 0. For b01, the names
    // between, x, x, between give 1-between-0, 2-x-0, 2-x-1 and 3-between-0. Each call also lets a
    // second pass.
    void Snap(std::string_view attack) {
        if (attack != attack_) {
            attack_ = attack;
            ++part_;
            picture_ = 0;
        }
        Photograph(Format("{0}-{1}-{2}-{3}", GetParam(), part_, attack_, picture_++));
        AdvanceSeconds(1);
    }

    // Destroys the boss's parts and minions, because some rages end only when these are gone. The boss itself
    // can't be hurt meanwhile.
    void ShootParts(const BossBase& boss) {
        HitInfor hit;
        hit.SetInfor(boss.characterStat->maxHP.Value());
        for (const Ref<IHitbox>& part : boss.object.AllInChildren<IHitbox>(false))
            part->TakeHit(hit, {});
        for (const Ref<CharacterBase>& minion : loader->content->object.AllInChildren<CharacterBase>(false))
            if (minion != &boss && minion->IsInitialized())
                minion->characterHealth->SetCurrentHp(0);
    }

    RangeRun run;
    Loader file{"tests/bosses/fight.json", "fight"};
    Ref<GameLoader> loader;

private:
    std::string attack_;
    int part_ = 0, picture_ = 0;
};

TEST_P(BossLooks, ArePhotographed) {
    auto original = LoadTemplate<BossBase>("bosses/" + GetParam());
    original->PreloadIngame();
    Ref<BossBase> boss = loader->SpawnEnemy<BossBase>(original, {});
    boss->enemyStat->maxHP.SetBaseValue(1000000); // so many hit points that the ship's shots start no rage
    boss->Initialize();

    const BossAttack& attack = *boss->bossAttack;
    for (const BossBase::PhaseData& phase : boss->phases) {
        // With a maximum of 1000000, one percent is 10000 points. A milestone of 70 sets 700001,
        // and the loss of one point then lands exactly on 700000, so the milestone is crossed by a
        // real loss of health.
        boss->characterHealth->SetCurrentHp(int(phase.hpPercentMilestone * 10000) + 1);
        boss->characterHealth->HPReduce(1);
        std::set<std::string_view> seen;
        Ref<Skill> last; // the latest attack, which is photographed until it ends
        // The first phase has no rage to wait for, and there the test wants to see every attack in
        // the list. A later phase needs only one attack after its rage.
        bool raged = &phase == &boss->phases.front();
        size_t wanted = raged ? attack.skillAttacks.size() : 1;
        // Having seen enough names isn't sufficient: the loop also waits until the latest attack
        // is over, so that its pictures are complete.
        for (int seconds = 0; seen.size() < wanted || (last && attack.currentAttack == last); ++seconds) {
            ASSERT_LT(seconds, 100) << "the boss is stuck in " << boss->stateController.CurrentState();
            std::string_view name =
                attack.currentAttack ? attack.currentAttack->object.name.Text() : "between";
            raged |= attack.currentAttack == attack.rageAttack;
            // An attack that was still running when the health fell belongs to the phase before,
            // so nothing counts until the rage has been seen.
            if (raged && attack.currentAttack && attack.currentAttack != attack.rageAttack) {
                seen.insert(name);
                last = attack.currentAttack;
            }
            // A rage gets 12 seconds to run undisturbed. After that its parts are destroyed again
            // at each look, because new ones may have appeared.
            if (seconds >= 12 && attack.currentAttack == attack.rageAttack)
                ShootParts(*boss);
            Snap(name);
        }
    }
    boss->characterHealth->SetCurrentHp(0);
    for (int i = 0; i < 5; ++i)
        Snap("death");
}

static std::vector<std::string> Families() {
    std::vector<std::string> found;
    // Keeps names such as b01 and passes over b14-bead, which is too long. The path is relative,
    // so the tests must start in the project's root directory.
    for (const auto& file : std::filesystem::directory_iterator("assets/templates/bosses"))
        if (std::string name = file.path().stem(); name.size() == 3 && std::isdigit(name[1]))
            found.push_back(name);
    // A directory is listed in no fixed order, and sorting keeps the order of the tests stable.
    std::sort(found.begin(), found.end());
    return found;
}
INSTANTIATE_TEST_SUITE_P(All, BossLooks, testing::ValuesIn(Families()));
