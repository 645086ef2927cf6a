#pragma once
// One table over the attacks of bosses and minibosses. Its rows lie in one file for each group of families:
//
//     static const std::vector<AttackRow> kFirstBosses = {
//         ATTACK("bosses/b01", "fans", BossFanSkill, .volley = 1 + row.numberBullet / 2 * 2,
//                .damage = {Up(row.damagePercent)}),
//     };
//     ATTACK_TABLE(FirstBosses, kFirstBosses);
//
// A row names a creature, the object that holds the skill, and the skill's class. What follows is an Expected, written
// in terms of `skill` and of `row`: the skill's row for the phase, or the skill itself when it has no rows (`index` is that row's number). So the
// table states the rule, and tuning a number breaks nothing.
//
// In each phase the attack runs once on an empty field, where what it sends is counted; once inside a target as large
// as the field, which takes every hit; and three more times, in which the run ends in mid-attack and every pooled
// copy must be back, parked and not destroyed. SHOTS=1 photographs the last phase: build/shots/<boss>-<attack>-N.png.
#include "enemies/arena.h"
#include "enemies/guardians/skill_attack.h"
#include <set>

// Every creature of the table has this attack; it shows each way of rounding.
inline constexpr int kTableAttack = 103;
inline int Up(float percent) { return int(std::ceil(kTableAttack * percent)); }
inline int Down(float percent) { return int(kTableAttack * percent); }
inline int Whole(float percent) { return kTableAttack * int(percent); }
inline float InFrames(float seconds) {
    return std::ceil(seconds * 60 - 0.01f) / 60;
} // what a wait really lasts

struct Expected {
    static constexpr int kAny = -1;
    int volley = 0;         // the most bullets that appear in one frame
    int bullets = kAny;     // in the whole attack
    int beams = 0;          // the most that burn at once
    int minions = 0;        // the most alive at once, of those that appear during the attack
    int traps = kAny;       // called in the whole attack
    std::set<int> damage{}; // all amounts that its hits deal
    int hits = kAny;        // on the large target
    float seconds = kAny;   // from its start to its end
    float lingers = 0;      // seconds after its end in which hits still count: its traps act late
    bool touches = false;   // bodies' contact damage is a part of it; otherwise that is switched off
    bool wears = false;     // its asteroids deal less with each hit: only the largest amount is compared
    bool endless = false;   // only the player ends it: it is watched for 8 seconds
};

struct AttackRow {
    std::string creature, attack;
    std::function<Expected(const Skill&, size_t row)> expected;
    std::function<void(EnemyBase&)> before{}, start{};

    // Changes the creature before its life begins: to take away an escort that would be counted, say.
    AttackRow Before(std::function<void(EnemyBase&)> change) && { return before = change, *this; }
    // For an attack that is neither a skill nor a rage: what brings it about once the creature rests.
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
    std::vector<size_t> Phases() const; // in which the attack occurs

private:
    void Begin(size_t phase); // a new creature, one frame before anything of the attack
    void Step();
    bool Goes(); // one more frame of the attack; false when it is over
    void EndTheRun();

    Ref<EnemyBase> creature_;
    Ref<Skill> skill_;
    Expected expected_;
    int frames_ = 0, length_ = 0; // of the attack so far, and when it was counted
};
#define ATTACK_TABLE(GROUP, ROWS)                                                                            \
    INSTANTIATE_TEST_SUITE_P(GROUP, AttackTable, testing::ValuesIn(ROWS), AttackTable::NameOf)
