#pragma once
// Tests the attacks of bosses and minibosses with a table. Each file of tests adds rows to it:
//
//     static const std::vector<AttackRow> kFirstBosses = {
//         ATTACK("bosses/b01", "fans", BossFanSkill, .volley = 1 + row.numberBullet / 2 * 2,
//                .damage = {Up(row.damagePercent)}),
//     };
//     ATTACK_TABLE(FirstBosses, kFirstBosses);
//
// A row names a creature, the object that holds the skill, and the skill's class. Then follow the fields of
// Expected. They are computed from the skill's own data, so that a new number in the data breaks no test.
// `skill` is the skill, `row` is its data for the phase (or the skill itself, if its data is the same in all
// phases), and `index` is the number of that row.
//
// The test runs the attack five times in each phase: once on an empty field, to count what it spawns; once
// with a target as large as the field, to count its hits; and three times with an end of the run in
// mid-attack, after which all pooled copies must be back in their pools. SHOTS=1 photographs the last phase:
// build/shots/<boss>-<attack>-N.png.
#include "enemies/arena.h"
#include "enemies/guardians/skill_attack.h"
#include <set>

// The attack stat of every creature in the table. With this value, each way of rounding gives a different
// damage.
inline constexpr int kTableAttack = 103;
inline int Up(float percent) { return int(std::ceil(kTableAttack * percent)); }
inline int Down(float percent) { return int(kTableAttack * percent); }
inline int Whole(float percent) { return kTableAttack * int(percent); }
// The real length of a wait: it is rounded up to whole frames.
inline float InFrames(float seconds) { return std::ceil(seconds * 60 - 0.01f) / 60; }

struct Expected {
    static constexpr int kAny = -1;
    int volley = 0;         // the most bullets that appear in one frame
    int bullets = kAny;     // bullets fired in the whole attack
    int beams = 0;          // the most beams that burn at once
    int minions = 0;        // the most minions of this attack that are alive at once
    int traps = kAny;       // traps spawned in the whole attack
    std::set<int> damage{}; // every amount of damage that its hits deal
    int hits = kAny;        // hits on a target as large as the field
    float seconds = kAny;   // the length of the attack
    float lingers = 0;      // seconds after the attack in which hits still count, because traps act late
    bool touches = false;   // contact damage counts, too; otherwise it is switched off
    bool wears = false;     // asteroids deal less with each hit, so only the largest amount is compared
    bool endless = false;   // the attack never ends by itself, so the test watches it for 8 seconds
};

struct AttackRow {
    std::string creature, attack;
    std::function<Expected(const Skill&, size_t row)> expected;
    std::function<void(EnemyBase&)> before{}, start{};

    // Changes the creature before Initialize, for example to remove an escort that would be counted.
    AttackRow Before(std::function<void(EnemyBase&)> change) && { return before = change, *this; }
    // For an attack that only starts after an event, such as lost hit points. The test calls `cause` when the
    // creature rests.
    AttackRow Start(std::function<void(EnemyBase&)> cause) && { return start = cause, *this; }
    friend void PrintTo(const AttackRow& row, std::ostream* out) { *out << row.attack; }
};

template <class S> const auto& RowOf(const S& skill, size_t row) {
    if constexpr (requires { skill.attackDatas; })
        return skill.attackDatas.at(row);
    else
        return skill;
}

#define ATTACK(CREATURE, NAME, CLASS, ...)                                                                   \
    AttackRow {                                                                                              \
        CREATURE, NAME, [](const Skill& any, size_t index) {                                                 \
            const auto& skill = dynamic_cast<const CLASS&>(any);                                             \
            [[maybe_unused]] const auto& row = RowOf(skill, index);                                          \
            return Expected{__VA_ARGS__};                                                                    \
        }                                                                                                    \
    }

class AttackTable : public Arena, public testing::WithParamInterface<AttackRow> {
public:
    static std::string NameOf(const testing::TestParamInfo<AttackRow>& row);

protected:
    void CountWhatItSends(size_t phase);
    void TakeItsHits(size_t phase);
    void EndTheRunInMidAttack(size_t phase, float share);
    std::vector<size_t> Phases() const; // the phases in which the attack occurs

private:
    void Begin(size_t phase); // spawns the creature and stops just before the attack
    void Step();
    bool Goes(); // runs one more frame of the attack; false when it is over
    void EndTheRun();

    Ref<EnemyBase> creature_;
    Ref<Skill> skill_;
    Expected expected_;
    int frames_ = 0, length_ = 0; // frames since the attack began, and frames of the whole attack
};
#define ATTACK_TABLE(GROUP, ROWS)                                                                            \
    INSTANTIATE_TEST_SUITE_P(GROUP, AttackTable, testing::ValuesIn(ROWS), AttackTable::NameOf)
