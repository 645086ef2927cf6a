/*
 * Holds the expected results of the attacks of bosses b01 to b08 as one table. Each ATTACK entry
 * names a boss, one of its skills and the component type, then gives expressions over that skill's
 * own data, so the expected numbers follow when the data change. The small helpers above the table
 * repeat the sums that several entries share: bullets in a fan, length of a volley, hits of a
 * beam. Some entries add a Before step, which changes the spawned boss so that its result can be
 * predicted. The finished vector goes to ATTACK_TABLE at the end.
 */
#include "bosses/families/b01.h"
#include "bosses/families/b02.h"
#include "bosses/families/b03.h"
#include "bosses/families/b04.h"
#include "bosses/families/b05.h"
#include "bosses/families/b06.h"
#include "bosses/families/b07.h"
#include "bosses/families/b08.h"
#include "enemies/attack_table.h"

namespace first_bosses {

// Integer division makes the result odd: one middle bullet plus the same number on each side. Both
// 4 and 5 give 5, and 0 or 1 gives 1.
int FanOf(int numberBullet) { return 1 + numberBullet / 2 * 2; }
// Gives the time from the start of a skill until its last interval has passed. A delay of 1 with
// 10 shots at 0.2 gives 3 seconds. The row type is open, but it must have numberShot and
// deltaShot.
float Stream(const ChargedSkill& skill, const auto& row) {
    return skill.delayAttack + float(row.numberShot) * row.deltaShot;
}
// Divides by the interval that InFrames returns, not by deltaShot itself. The 0.001 protects
// against float error before the cut to int: a quotient of 19.9999 counts as 20, while 19.5 still
// gives 19.
int Ticks(float seconds, float deltaShot) { return int(seconds / InFrames(deltaShot) + 0.001f); }
// The factor for the "pulse" entry is kept on the boss and not in the skill's rows, so it is
// looked up through the parents. The result is dereferenced at once, so the skill must sit below a
// B03Base.
const B03Base& Lion(const Skill& skill) { return *skill.object.GetInParents<B03Base>(); }
// The "circles", "spinners" and "stars" entries run this first, so that their fixed minion counts
// of 1, 2 and 2 cover only what the skill itself brings. The "healers" entry leaves the boss as it
// is.
void WithoutRing(EnemyBase& mother) { mother.Get<B08Base>()->numberEnemy = 0; }

// Not each count goes through FanOf, so check the rounding before reusing it. The "bells" of b04
// have no middle bullet: 5 gives 4. The "breath" of b07 rounds up: 4 gives 5, but 5 gives 7. Where
// two beams strike together, as in "part" and "close", the hits are twice the ticks of one beam.
const std::vector<AttackRow> kRows = {
    ATTACK("bosses/b01", "stream", B01Skill1AttackComponent, .volley = 1, .bullets = row.numberShot,
           .damage = {Up(row.damagePercent)}, .seconds = Stream(skill, row)),
    ATTACK("bosses/b01", "fans", BossFanSkill, .volley = FanOf(row.numberBullet),
           .bullets = row.numberShot * FanOf(row.numberBullet), .damage = {Up(row.damagePercent)}),
    ATTACK("bosses/b01", "darts", B01Skill3AttackComponent, .volley = 1, .bullets = row.numberShot,
           .damage = {Up(row.damagePercent)}),
    ATTACK("bosses/b01", "rush", B01RageAttackComponent, .damage = {kTableAttack}, .touches = true),

    ATTACK("bosses/b02", "blades", B02Skill1AttackComponent, .volley = 1, .bullets = row.numberShot,
           .damage = {Up(row.damagePercent)}, .seconds = Stream(skill, row)),
    ATTACK("bosses/b02", "spray", B02Skill2AttackComponent, .volley = 1, .bullets = row.numberShot,
           .damage = {Up(row.damagePercent)}),
    ATTACK("bosses/b02", "stream", B02Skill3AttackComponent, .volley = 1, .bullets = row.numberShot,
           .damage = {Up(row.damagePercent)}),
    ATTACK("bosses/b02", "turrets", B02RageAttackComponent, .volley = int(row.miniguns.size()),
           .damage = {Up(row.damagePercent)}, .seconds = row.lifeDuration + 1),

    ATTACK("bosses/b03", "rings", BossRingSkill, .volley = row.numberBullet,
           .bullets = row.numberShot * row.numberBullet, .damage = {Up(row.damagePercent)},
           .seconds = Stream(skill, row) + skill.delayAfterAttack),
    ATTACK("bosses/b03", "lightnings", B03Skill2AttackComponent, .volley = 1, .bullets = row.numberShot,
           .damage = {Down(row.damageCirclePercent), Down(row.damageLinePercent)}),
    ATTACK("bosses/b03", "fans", B03Skill3AttackComponent, .volley = FanOf(row.numberBullet),
           .bullets = row.numberShot * FanOf(row.numberBullet), .damage = {Up(row.damagePercent)},
           .seconds = Stream(skill, row) + skill.delayAfterAttack),
    ATTACK("bosses/b03", "pulse", B03RageAttackComponent, .damage = {Down(Lion(skill).attackLightPercent)},
           .endless = true),

    ATTACK("bosses/b04", "lens", BossBeamSkill, .beams = 1, .damage = {Down(row.damagePercent)},
           .hits = Ticks(float(row.numberShot) * row.durantionShot, row.deltaDamage),
           .seconds = float(row.numberShot) * (skill.warningTime + row.durantionShot)),
    ATTACK("bosses/b04", "shells", B04Skill2AttackComponent, .volley = FanOf(row.numberBullet),
           .bullets = row.numberShot * FanOf(row.numberBullet),
           .damage = {Up(row.damageBulletPercent), Down(row.damageExplosionPercent)}),
    ATTACK("bosses/b04", "bells", B04Skill3AttackComponent, .volley = row.numberBullet / 2 * 2,
           .bullets = row.numberBullet / 2 * 2, .damage = {Up(row.damagePercent)},
           .seconds = skill.delayAttack + 0.5f),
    ATTACK("bosses/b04", "juggle", B04RageAttackComponent, .volley = row.maxBall, .bullets = row.maxBall,
           .damage = {Down(0.33f)}, .hits = row.maxBall, .seconds = row.timeLife)
        .Before([](EnemyBase& jester) {
            // This must stay equal to the 0.33 in the entry's expected damage, because that entry
            // states the number itself and doesn't read it from the row.
            jester.object.GetInChildren<B04RageAttackComponent>()->damageBallPercent = 0.33f;
        }),

    ATTACK("bosses/b05", "part", B05Skill1AttackComponent, .beams = 2, .damage = {Down(row.damagePercent)},
           .hits = 2 * Ticks(row.duration, row.deltaShot), .seconds = skill.delayAttack + row.duration),
    ATTACK("bosses/b05", "close", B05Skill3AttackComponent, .beams = 2, .damage = {Down(row.damagePercent)},
           .hits = 2 * Ticks(row.duration, row.deltaShot), .seconds = skill.delayAttack + row.duration),
    ATTACK("bosses/b05", "wheel", B05Skill2AttackComponent, .beams = row.laserCount,
           .damage = {Down(row.damagePercent)}, .hits = row.laserCount * Ticks(row.duration, row.deltaShot)),
    ATTACK("bosses/b05", "salvos", B05RageAttackComponent, .beams = 1, .damage = {Down(row.damagePercent)},
           .hits = row.attackStack.at(index) * row.stackPerAttack),

    ATTACK("bosses/b06", "stream", B06Skill1AttackComponent, .volley = 1, .damage = {Up(row.damagePercent)},
           .seconds = skill.delayAttack + row.duration),
    ATTACK("bosses/b06", "wheel", B06Skill2AttackComponent, .volley = row.dartCount, .bullets = row.dartCount,
           .damage = {Whole(1.9f)})
        .Before([](EnemyBase& peacock) {
            // Changes the rows by reference, so the skill itself sees the new factor; copies would
            // leave it unchanged. The expected damage above uses the literal 1.9, so both numbers
            // must change together.
            for (B06Wheel& row : peacock.object.GetInChildren<B06Skill2AttackComponent>()->attackDatas)
                row.damagePercent = 1.9f;
        }),
    ATTACK("bosses/b06", "sow", B06Skill3AttackComponent, .volley = 1, .bullets = row.dartCount,
           .damage = {Whole(row.damagePercent)},
           .seconds = skill.delayAttack + row.attack1Time + skill.timeRevoke),
    ATTACK("bosses/b06", "waves", B06RageAttackComponent, .volley = row.dartCount,
           .bullets = skill.turns * row.dartCount, .damage = {Whole(row.damagePercent)},
           .seconds = skill.delayAttack + float(skill.turns) * row.attack1Time),

    ATTACK("bosses/b07", "breath", B07Skill1AttackComponent, .volley = 1 + (row.numberBullet + 1) / 2 * 2,
           .damage = {Up(row.damagePercent)}, .seconds = Stream(skill, row)),
    ATTACK("bosses/b07", "rings", BossRingSkill, .volley = 2 * row.numberBullet,
           .bullets = 2 * row.numberBullet * row.numberShot, .damage = {Up(row.damagePercent)}),
    ATTACK("bosses/b07", "feelers", B07Skill3AttackComponent, .volley = 1, .bullets = row.numberShot,
           .damage = {Up(row.damagePercent)},
           .seconds = Stream(skill, row) + float(row.numberShot) * row.timeDelayPerAttack + 0.5f),
    ATTACK("bosses/b07", "wheel", B07RageAttackComponent, .volley = 4,
           .bullets = 4 * row.numberTurn * row.numberShot, .damage = {Up(row.damagePercent)},
           .seconds =
               skill.delayAttack +
               float(row.numberTurn) * (float(row.numberShot - 1) * InFrames(row.deltaShot) + row.deltaTurn)),

    ATTACK("bosses/b08", "circles", B08Skill1AttackComponent, .minions = 1,
           .damage = {Down(row.damagePercent)})
        .Before(WithoutRing),
    ATTACK("bosses/b08", "spinners", B08PairSkill, .beams = 2 * 4, .minions = 2,
           .damage = {Down(row.damagePercent)})
        .Before(WithoutRing),
    ATTACK("bosses/b08", "stars", B08PairSkill, .beams = 2 * 5, .minions = 2,
           .damage = {Down(row.damagePercent)})
        .Before(WithoutRing),
    ATTACK("bosses/b08", "healers", B08RageAttackComponent, .minions = row.numberEnemy, .endless = true),
};

} // namespace first_bosses

// Stands outside the namespace, so the rows need their qualified name. The whole vector is passed,
// so a new entry in kRows needs no change here.
ATTACK_TABLE(FirstBosses, first_bosses::kRows);
