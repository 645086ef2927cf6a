/*
 * Plays the attack of one table row in each phase that can have it, and compares what it sends and
 * what damage it does with the row. Begin spawns the creature and makes it use the attack, Goes
 * advances a frame and tells whether to go on, and EndTheRun checks the pools and spawns a new
 * ship. Each phase is played five times: to count, to take hits, and to end the run early, midway
 * and late. Counting must come first, because it stores the length that the early ends are
 * measured by.
 */
#include "enemies/attack_table.h"
#include "bosses/boss_attack.h"
#include "checks.h"
#include "combat/dummy.h"
#include "combat/effects/laser.h"
#include "combat/ship/ship_attack.h"
#include "enemies/enemy_effect.h"
#include "enemies/traps/trap_base.h"

namespace {

template <class T> std::vector<Ref<T>> AllLive() {
    std::vector<Ref<T>> all;
    // EachActive takes a plain function, which can't capture, so the list is passed through the
    // pointer. Returning false keeps the walk going.
    EachActive(
        [](const Object& object, void* with) {
            if (Ref<T> found = object.Get<T>())
                static_cast<std::vector<Ref<T>>*>(with)->push_back(found);
            return false;
        },
        &all);
    return all;
}

// Take returns the pooled objects of class T that have appeared since the last call.
template <class T> class Newcomers {
public:
    // Marks what is already there as seen, so the first real Take returns only what came later.
    Newcomers() { Take(); }
    std::vector<Ref<T>> Take() {
        std::vector<Ref<T>> fresh;
        for (const Ref<T>& thing : AllLive<T>())
            if (Life life = thing->object.GetLife();
                PoolManager::HasSpawned(thing->object) && seen_.insert({life.slot, life.number}).second)
                fresh.push_back(thing);
        return fresh;
    }

private:
    // Slot and number together name one life, so the same slot under another number counts as a
    // new object.
    std::set<std::pair<uint32_t, uint32_t>> seen_;
};

// The lasers that can hit the ship. Warning lines are lasers that have no targets.
std::vector<Ref<Laser>> BurningBeams() {
    std::vector<Ref<Laser>> beams = AllLive<Laser>();
    std::erase_if(beams, [](const Ref<Laser>& laser) {
        return !laser->layerTarget.Has(Layer("Ship").Index()) || laser->laserLine->points.empty();
    });
    return beams;
}

// Compares names and not objects, so it works for the template as well as for a spawned copy,
// whose skills are different objects.
bool IsRageOf(const EnemyBase& creature, const std::string& attack) {
    Ref<BossAttack> boss = creature.Get<BossAttack>();
    return boss && boss->rageAttack && boss->rageAttack->object.name.Text() == attack;
}

} // namespace

std::string AttackTable::NameOf(const testing::TestParamInfo<AttackRow>& row) {
    // Test names can't contain a hyphen, so "enemies/e05-elite" with the attack "ring" becomes
    // "e05_elite_ring". A path without a slash is used whole, because npos + 1 is 0.
    std::string name = row.param.creature.substr(row.param.creature.rfind('/') + 1) + "_" + row.param.attack;
    std::ranges::replace(name, '-', '_');
    return name;
}

std::vector<size_t> AttackTable::Phases() const {
    auto original = LoadTemplate<EnemyBase>(GetParam().creature);
    Ref<BossBase> boss = original->Get<BossBase>();
    std::vector<size_t> phases;
    // The bool serves as the first index. For a boss with three phases, a normal attack is played
    // in phases 0, 1 and 2, and a rage attack in 1 and 2. A creature that isn't a boss has the
    // single phase 0.
    for (size_t phase = IsRageOf(*original, GetParam().attack); phase < (boss ? boss->phases.size() : 1);
         ++phase)
        phases.push_back(phase);
    return phases;
}

// Spawns the creature, lets it fly in, and prepares its attack.
void AttackTable::Begin(size_t phase) {
    const AttackRow& row = GetParam();
    auto original = LoadTemplate<EnemyBase>(row.creature);
    creature_ = loader->SpawnEnemy<EnemyBase>(original, {});
    creature_->ChangedStatWithMultipler(1);
    // Every row is tested with the same attack value, so the damage in the table doesn't depend on
    // the creature's own strength.
    creature_->enemyStat->atk.SetBaseValue(kTableAttack);
    skill_ = {};
    for (const Ref<Skill>& skill : creature_->object.AllInChildren<Skill>())
        if (skill->object.name.Text() == row.attack)
            skill_ = skill;
    ASSERT_TRUE(skill_) << "no skill on an object of that name";
    bool isRage = IsRageOf(*creature_, row.attack);
    // With one skill in the list, the creature can choose no other. Rage attacks are held by the
    // boss itself, and rows with `start` begin their attack on their own, so both keep the list.
    if (!isRage && !row.start)
        creature_->Get<SkillAttack>()->skillAttacks = {skill_};
    if (row.before)
        row.before(*creature_);
    // Rage attacks count their phases from the second one: phase 1 asks the row for index 0.
    expected_ = row.expected(*skill_, phase - isRage);
    creature_->Initialize();

    while (creature_->stateController.CurrentState() == "Start" ||
           creature_->stateController.CurrentState() == "Appear")
        Step();
    // The phase can be changed once the boss has flown in. The rage flag is set after the last
    // change of phase.
    if (Ref<BossBase> boss = creature_->Get<BossBase>()) {
        while (boss->CurrentPhaseIndex() < phase)
            boss->ChangeToNextPhase();
        boss->isInRageStatus = isRage;
    }
    if (row.start)
        row.start(*creature_);
    // Zero tells Goes that the attack hasn't begun yet.
    frames_ = 0;
}

// Advances one frame. The ship doesn't shoot, and nothing can touch it.
void AttackTable::Step() {
    ship->Get<ShipAttack>()->ChangeStateShot(false);
    for (const Ref<Collider>& collider : ship->object.AllInChildren<Collider>())
        collider->SetEnabled(false);
    // Contact with a creature's body would mix with the damage of the attack, so it is set to zero
    // unless the row is about touching. This covers minions that appear later, because it is done
    // in each frame.
    for (const Ref<EnemyStat>& stat : AllLive<EnemyStat>())
        if (!expected_.touches)
            stat->colliderDamage.SetBaseValue(0);
    AdvanceFrame();
}

bool AttackTable::Goes() {
    auto runs = [this] { return creature_->Get<SkillAttack>()->currentAttack == skill_; };
    // An attack ends when the creature no longer runs it, or at the time limit: 8 seconds for an
    // endless one and 40 for others. The check then demands that an endless attack is still
    // running and that any other has stopped.
    if (frames_ > 0 && (!runs() || frames_ >= 60 * (expected_.endless ? 8 : 40))) {
        EXPECT_EQ(runs(), expected_.endless) << "whether the attack still runs";
        return false;
    }
    Step();
    // Only the first call waits here, for up to 20 seconds, so the time before the attack doesn't
    // count towards its length.
    for (int waited = 0; frames_ == 0 && !runs(); ++waited) {
        if (waited > 60 * 20)
            return ADD_FAILURE() << "the attack never begins", false;
        Step();
    }
    ++frames_;
    return true;
}

void AttackTable::EndTheRun() {
    // The references are collected before the run ends. One that is null afterwards belongs to a
    // copy that was destroyed and not kept in its pool.
    std::vector<Ref<Object>> pooled;
    for (const Ref<Component>& thing : AllLive<Component>())
        if (PoolManager::HasSpawned(thing->object))
            pooled.push_back(&thing->object);
    loader->DeSpawnAll();
    AdvanceSeconds(3); // until floating texts are gone
    EXPECT_EQ(PoolManager::InUse(), 0u) << "copies that are not back in their pools";
    EXPECT_EQ(std::ranges::count_if(pooled, [](const Ref<Object>& copy) { return !copy; }), 0)
        << "copies that were handed back twice, which destroys them";
    SpawnShip();
}

// `starts` are the places where shots and beams start in this frame. A light that shines somewhere else would
// warn the player of the wrong place.
void AttackTable::CheckLights(const std::vector<Vec2>& starts) const {
    for (const Ref<Transform>& light : creature_->Get<EnemyEffect>()->lights) {
        auto isHere = [&](Vec2 start) { return Distance(start, light->Position()) < 0.9f; };
        const bool shines = light->object.Active() && light->Scale().x > 0.1f;
        // A light can be judged only in a frame in which something starts, so frames without a
        // start pass.
        EXPECT_TRUE(!shines || starts.empty() || std::ranges::any_of(starts, isHere))
            << "nothing starts at the warning light";
    }
}

void AttackTable::CountWhatItSends(size_t phase) {
    // An assertion in Begin leaves only Begin, so this wrapper is needed to stop here too.
    ASSERT_NO_FATAL_FAILURE(Begin(phase));
    // These are created after Begin, so whatever came with the creature's arrival isn't counted.
    Newcomers<BulletBase> newBullets;
    Newcomers<EnemyBase> newMinions;
    Newcomers<TrapBase> newTraps;
    std::vector<Life> minions;
    Expected seen{.bullets = 0, .traps = 0};
    while (Goes()) {
        const std::vector<Ref<BulletBase>> volley = newBullets.Take();
        const std::vector<Ref<Laser>> beams = BurningBeams();
        std::vector<Vec2> starts;
        for (const Ref<BulletBase>& bullet : volley)
            starts.push_back(bullet->transform.Position());
        for (const Ref<Laser>& beam : beams)
            starts.push_back(beam->transform.Position());
        CheckLights(starts);
        // `volley`, `beams` and `minions` are the most seen in one frame, while `bullets` and
        // `traps` are totals. Frames with 3 and 5 new bullets give a volley of 5 and 8 bullets.
        seen.volley = std::max(seen.volley, int(volley.size()));
        seen.bullets += int(volley.size());
        seen.traps += int(newTraps.Take().size());
        seen.beams = std::max(seen.beams, int(beams.size()));
        for (const Ref<EnemyBase>& minion : newMinions.Take())
            minions.push_back(minion->object.GetLife());
        seen.minions = std::max(seen.minions, int(std::ranges::count_if(minions, &Life::Going)));
        // One picture per 36 frames, in the last phase only. Adding 100 keeps the numbers at three
        // digits, so the files sort in order.
        if (phase == Phases().back() && frames_ % 36 == 0)
            Photograph(Format("{0}-{1}", NameOf({GetParam(), 0}), 100 + frames_ / 36));
    }
    length_ = frames_;
    EXPECT_EQ(seen.volley, expected_.volley);
    EXPECT_EQ(seen.beams, expected_.beams);
    EXPECT_EQ(seen.minions, expected_.minions);
    if (expected_.bullets != Expected::kAny) {
        EXPECT_EQ(seen.bullets, expected_.bullets);
    }
    if (expected_.traps != Expected::kAny) {
        EXPECT_EQ(seen.traps, expected_.traps);
    }
    // An attack may last a little longer, because every wait is rounded up to whole frames.
    if (expected_.seconds != Expected::kAny) {
        // For a row of 2 seconds this accepts 2.06 with a margin of 0.13, which is 1.93 to 2.19.
        EXPECT_NEAR(float(frames_) / 60, expected_.seconds * 1.03f, 0.05f + 0.04f * expected_.seconds);
    }
    EndTheRun();
}

void AttackTable::TakeItsHits(size_t phase) {
    ASSERT_NO_FATAL_FAILURE(Begin(phase));
    Ref<Dummy> target = Dummy::Place({}, "Player", 60);
    Step();
    Step();
    target->taken.clear(); // forgets the hits that came from placing the target
    while (Goes()) {
    }
    Step(); // the last volley touches the target in this frame
    for (int frame = 0; float(frame) < expected_.lingers * 60; ++frame)
        Step();
    // Hits that do no damage are ignored, both in the amounts and in the number of hits.
    std::erase(target->taken, 0);
    std::set amounts(target->taken.begin(), target->taken.end());
    // If the damage wears off, the amounts vary, so only the largest is compared with the row.
    if (expected_.wears && !amounts.empty())
        amounts = {*amounts.rbegin()};
    EXPECT_EQ(amounts, expected_.damage);
    if (expected_.hits != Expected::kAny) {
        EXPECT_EQ(int(target->taken.size()), expected_.hits);
    }
    target->object.Destroy();
    EndTheRun();
}

void AttackTable::EndTheRunInMidAttack(size_t phase, float share) {
    ASSERT_NO_FATAL_FAILURE(Begin(phase));
    // `length_` comes from CountWhatItSends for the same phase. With 300 frames and a share of
    // 0.2, the run ends at frame 60, while shots and beams may still be out.
    while (Goes() && float(frames_) < share * float(length_)) {
    }
    EndTheRun();
}

TEST_P(AttackTable, SendsAndDealsWhatItsRowsSay) {
    Screen::SetTarget(nullptr, 360, 640);
    for (size_t phase : Phases()) {
        SCOPED_TRACE("phase " + std::to_string(phase));
        CountWhatItSends(phase);
        TakeItsHits(phase);
        for (float share : {0.2f, 0.55f, 0.9f})
            EndTheRunInMidAttack(phase, share);
    }
}
