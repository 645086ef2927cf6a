/*
 * Lists what each attack of the minibosses must do: how many bullets or beams it makes, what
 * damage they deal and how long it lasts. The expected numbers are mostly computed from the
 * skill's own fields through `row`, so a change of balance in a template doesn't break the table.
 * The macros shorten the common kinds of rows, and each row runs Prepare for its skill class
 * before the attack. ATTACK_TABLE at the end hands the rows to the shared attack tests.
 */
#include "enemies/attack_table.h"
#include "enemies/skills/burst_skill.h"
#include "minibosses/mb02.h"
#include "minibosses/mb03.h"
#include "minibosses/mb05.h"
#include "minibosses/mb06.h"
#include "minibosses/mb08.h"
#include "minibosses/mb09.h"
#include "minibosses/mb10.h"
#include "minibosses/mb11.h"
#include "minibosses/mb12.h"
#include "minibosses/mb13.h"
#include "minibosses/mb14.h"
#include "minibosses/mb15.h"
#include "minibosses/mb16.h"
#include "minibosses/mb17.h"
#include "minibosses/minion_escort.h"
#include "minibosses/shared_skills.h"

namespace miniboss_rows {

// The damage for an attack of 103 and a damagePercent of 1.5. Some skills apply this factor once, some twice,
// and some round it down to 1.
constexpr int kOnce = 154, kTwice = 231, kWholeTimes = 103;

// Sets the factor to 1.5 because it tells the ways of rounding apart: 103 * 1.5 = 154.5 gives 154,
// applying it twice gives 231, and a factor cut to 1 leaves 103. The escort's limit is set to zero
// so that the numbers are those of the miniboss alone.
template <class S> void Prepare(EnemyBase& miniboss) {
    if (Ref<MinionEscort> escort = miniboss.Get<MinionEscort>())
        escort->limitRange = {0, 0};
    // Skill classes differ in their fields, so each factor is set only where the class has it. A
    // class with neither compiles too and keeps its own values.
    if constexpr (requires(S skill) { skill.damagePercent; })
        miniboss.object.GetInChildren<S>()->damagePercent = 1.5f;
    if constexpr (requires(S skill) { skill.damageBulletPercent; })
        miniboss.object.GetInChildren<S>()->damageBulletPercent = 1.5f;
}
// The path is joined from string literals, so FAMILY must be a literal as well; "parts/helm"
// becomes "minibosses/parts/helm".
#define MINIBOSS(FAMILY, NAME, CLASS, ...)                                                                   \
    ATTACK("minibosses/" FAMILY, NAME, CLASS, __VA_ARGS__).Before(Prepare<CLASS>)

// A skill that charges and then fires numberShot volleys of EACH bullets.
#define VOLLEYS(FAMILY, NAME, CLASS, EACH, AFTER, ...)                                                       \
    MINIBOSS(FAMILY, NAME, CLASS, .volley = EACH, .bullets = (EACH)*row.numberShot, .damage = {__VA_ARGS__}, \
             .seconds = row.delayAttack + float(row.numberShot) * InFrames(row.deltaShot) + AFTER)
// Prepare doesn't touch the percentages of the circle and the line, so both damages are computed
// from these fields and not from kOnce or kTwice.
#define LIGHTNING(FAMILY)                                                                                    \
    VOLLEYS(FAMILY, "lightning", MinibossLightningSkill, 1, 0, Down(row.damageCirclePercent),                \
            Down(row.damageLinePercent))

// An even number gets one bullet more, so that one flies in the middle: 4 becomes 5, while 5 stays
// 5.
int Centred(int numberBullet) { return numberBullet % 2 ? numberBullet : numberBullet + 1; }
// An odd number loses one bullet: 5 becomes 4, and 1 becomes 0. The waves of mb14 use 1 + Paired(n
// + 1), which is 5 for n = 4 but 7 for n = 5, so Centred can't replace it.
int Paired(int numberBullet) { return numberBullet - numberBullet % 2; }
int TicksOf(const auto& beam) { return int(beam.duration / InFrames(beam.deltaShot) + 0.001f); }

// The named fields must keep the order in which AttackRow declares them, or the rows don't
// compile. For VOLLEYS, a skill with a delay of 1 second and 4 volleys of 5 bullets, 0.25 seconds
// apart, must fire 20 bullets in 2 seconds, plus AFTER. Start brings about what a skill needs
// before it is used: mb14 loses half of its maximum health before its rushes.
const std::vector<AttackRow> kRows = {
    VOLLEYS("mb02", "stream", StreamSkill, 1, 0, kOnce),
    VOLLEYS("mb02", "fans", MB02Skill02AttackComponent, Centred(row.numberBullet), 0, kOnce),

    // MB03 chooses the rush, because `preAttack` says that the stream was its last skill. The test keeps both
    // skills, because the end of the rush starts the stream.
    MINIBOSS("mb03", "rush", MB03Skill01AttackComponent, .bullets = 0).Start([](EnemyBase& mb03) {
        mb03.Get<SkillAttack>()->preAttack = mb03.object.GetInChildren<MB03Skill02AttackComponent>();
    }),
    VOLLEYS("mb03", "stream", MB03Skill02AttackComponent, 1, 0, kOnce),

    VOLLEYS("mb04", "hunters", PincerSkill, Paired(row.numberBullet), 0, kOnce),
    VOLLEYS("mb04", "stream", StreamSkill, 1, 0, kOnce),
    VOLLEYS("mb05", "hunters", HuntingBladeSkill, 1, 0, kTwice),
    VOLLEYS("mb05", "stream", MB05Skill02AttackComponent, 1, 0, kTwice),
    VOLLEYS("mb06", "spray", MB06Skill01AttackComponent, 1, 0, kTwice),
    VOLLEYS("mb06", "fans", MB06Skill02AttackComponent, Centred(row.numberBullet), 0, kOnce),
    VOLLEYS("mb07", "rings", MB07Skill01AttackComponent, row.numberBullet, row.delayAfterAttack, kTwice),
    VOLLEYS("mb07", "hunters", HuntingBladeSkill, 1, 0, kTwice),
    VOLLEYS("mb08", "hunters", PincerSkill, Paired(row.numberBullet), 0, kOnce),
    VOLLEYS("mb08", "blades", MB08Skill02AttackComponent, 1, 0, kTwice),
    VOLLEYS("parts/helm", "rings", MB09Skill01AttackComponent, row.numberBullet, row.delayAfterAttack,
            kTwice),
    VOLLEYS("mb10", "bombs", MB10Skill01AttackComponent, Centred(row.numberBullet), 0, kTwice,
            Down(row.damageExplosionPercent)),
    LIGHTNING("mb10"),
    VOLLEYS("mb11", "shriek", MB11Skill01AttackComponent, Centred(row.numberBullet), row.delayAfterAttack,
            kTwice),
    LIGHTNING("mb11"),

    MINIBOSS("mb12", "spray", MB12Skill01AttackComponent, .volley = 1, .damage = {kTwice},
             .seconds = row.delayAttack + row.duration),
    MINIBOSS("mb12", "ring", MB12Skill02AttackComponent, .volley = row.dartCount, .bullets = row.dartCount,
             .damage = {kWholeTimes}),

    MINIBOSS("mb13", "closing", MB13Skill01AttackComponent, .beams = 2, .damage = {kOnce},
             .hits = 2 * TicksOf(row), .seconds = row.delayAttack + row.duration),
    MINIBOSS("mb13", "cuts", BurstSkill, .beams = 1, .damage = {kOnce},
             .hits = row.attackCount * row.stackPerAttack),

    VOLLEYS("mb14", "waves", MB14Skill01AttackComponent, 1 + Paired(row.numberBullet + 1), 0, kTwice),
    LIGHTNING("mb14"),
    MINIBOSS("mb14", "rushes", MB14SpecialAttackComponent, .beams = 1, .damage = {kOnce})
        .Start([](EnemyBase& fish) { fish.characterHealth->HPReduce(fish.enemyStat->maxHP.Value() / 2); }),

    MINIBOSS("parts/gunner-pair", "lasers", MB15ChildAttack, .beams = 2, .damage = {kTableAttack},
             .endless = true),
    MINIBOSS("mb16", "beam-skill", MB16Skill01AttackComponent, .beams = 1, .damage = {kOnce},
             .hits = TicksOf(row), .seconds = row.delayAttack + row.duration),
    MINIBOSS("mb17", "bombs", MB17Skill01AttackComponent, .volley = row.numberBullet,
             .bullets = row.numberBullet, .damage = {kTableAttack},
             .seconds = row.delayAttack + row.warningTime),
};

} // namespace miniboss_rows

// Stands outside the namespace, which keeps short names such as Paired from clashing with those of
// other tables.
ATTACK_TABLE(Minibosses, miniboss_rows::kRows);
