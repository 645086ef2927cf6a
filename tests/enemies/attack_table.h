#pragma once
// Tests the attacks of bosses and minibosses with a table. Each file of tests adds rows to it:
//
//     static const std::vector<AttackRow> kFirstBosses = {
//         ATTACK("bosses/b01", "fans", BossFanSkill, .volley = 1 + row.numberBullet / 2 * 2,
//                .damage = {Up(row.damagePercent)}),
//     };
//     ATTACK_TABLE(FirstBosses, kFirstBosses);
//
// A row names a creature, the skill's object and the skill's class. After them come the expected results,
// computed from the skill's data: `skill` is the skill, `row` is its data for the current phase, and `index`
// is the number of that phase's row.
//
// The test counts what the attack spawns, and its hits on a target as large as the field. It also ends the
// run during the attack: all objects must return to their pools. SHOTS=1 photographs the last phase:
// build/shots/<boss>_<attack>-N.png.
#include "enemies/arena.h"
#include "enemies/guardians/skill_attack.h"
#include <set>

// The attack stat of all creatures in the table. With 103, the test notices a wrong rounding.
inline constexpr int kTableAttack = 103;
inline int Up(float percent) { return int(std::ceil(kTableAttack * percent)); }
inline int Down(float percent) { return int(kTableAttack * percent); }
inline int Whole(float percent) { return kTableAttack * int(percent); }
// The length of a wait, rounded up to whole frames.
inline float InFrames(float seconds) { return std::ceil(seconds * 60 - 0.01f) / 60; }

struct Expected {
    static constexpr int kAny = -1;
    int volley = 0;         // the most bullets that appear in one frame
    int bullets = kAny;     // bullets fired in the whole attack
    int beams = 0;          // the most beams that burn at once
    int minions = 0;        // the most minions of this attack that are alive at once
    int traps = kAny;       // traps spawned in the whole attack
    std::set<int> damage{}; // all different amounts of damage
    int hits = kAny;        // hits on a target as large as the field
    float seconds = kAny;   // the length of the attack
    float lingers = 0;      // the test counts hits until this many seconds after the attack
    bool touches = false;   // true: the test also counts contact damage
    bool wears = false;     // true: the damage falls with each hit, and `damage` has only the largest value
    bool endless = false;   // the attack never ends by itself, so the test watches it for 8 seconds
};

struct AttackRow {
    std::string creature, attack;
    std::function<Expected(const Skill&, size_t row)> expected;
    std::function<void(EnemyBase&)> before{}, start{};

    // `change` changes the creature before the test, for example removes its escort.
    AttackRow Before(std::function<void(EnemyBase&)> change) && { return before = change, *this; }
    // `cause` starts an attack that doesn't start by itself, for example with a loss of hit points.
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
    void CheckLights(const std::vector<Vec2>& starts) const;

    Ref<EnemyBase> creature_;
    Ref<Skill> skill_;
    Expected expected_;
    int frames_ = 0, length_ = 0; // frames since the attack began, and frames of the whole attack
};
#define ATTACK_TABLE(GROUP, ROWS)                                                                            \
    INSTANTIATE_TEST_SUITE_P(GROUP, AttackTable, testing::ValuesIn(ROWS), AttackTable::NameOf)
