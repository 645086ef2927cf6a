/*
 * Holds the expected results of the attacks of bosses b09 to b15 as one table, computed from the
 * data of each skill. Helpers turn durations and intervals into numbers of hits or traps, and
 * Mines builds the whole entry for the skill that b09 and b13 share. Before steps adjust a boss
 * first, for example to keep the moons of b12 out of the count. ATTACK_TABLE takes the finished
 * vector at the end.
 */
#include "bosses/families/b09.h"
#include "bosses/families/b10.h"
#include "bosses/families/b11.h"
#include "bosses/families/b12.h"
#include "bosses/families/b13.h"
#include "bosses/families/b14.h"
#include "bosses/families/b15.h"
#include "bosses/mine_skill.h"
#include "enemies/attack_table.h"

namespace last_bosses {

float Shots(const ChargedSkill& skill, const auto& row) {
    return skill.delayAttack + float(row.numberShot) * row.deltaShot;
}
// The factor is applied two times, with a cut to a whole number after each step. If Down gives 154
// for a factor of 1.5, the result is int(1.5 * 154) = 231.
int Twice(float percent) { return int(percent * float(Down(percent))); }
// Counts whole intervals, each as long as InFrames makes it. The 0.001 keeps a quotient such as
// 9.9999 from being cut to 9.
int Pulses(float seconds, float deltaShot) { return int(seconds / InFrames(deltaShot) + 0.001f); }
// Each drop takes one sixtieth of a second longer than timePerShot. Over a long rain this matters:
// 5 seconds at 0.1 would be 50 drops, but at 7/60 only 42 fit.
int Rained(const auto& row) { return Pulses(row.totalTimeAttack, row.timePerShot + 1 / 60.0f); }
// An empty range leaves the swarm with no moons, which would otherwise add their own hits to those
// of the skill. The four b12 entries run this.
void WithoutMoons(EnemyBase& boss) { boss.Get<B12Swarm>()->limitRange = {0, 0}; }

// Sets both damage factors to 1.5. The boss's attack is 103. A touch deals 103, because its factor is rounded
// down to 1. An explosion deals 154.
AttackRow Mines(const char* boss, int kinds) {
    // Captures kinds by value, because the lambda lives on in the returned row after Mines has
    // ended. The cast to a reference throws std::bad_cast if the skill is not a BossMineSkill.
    auto expected = [kinds](const Skill& any, size_t phase) {
        const auto& skill = dynamic_cast<const BossMineSkill&>(any);
        const BossMines& row = skill.attackDatas.at(phase);
        // Each kind throws boomCount mines, so 2 kinds with 10 mines make 20 bullets. The time
        // covers the throws, then the fuse; bulletSpeed is added here as a number of seconds.
        return Expected{.volley = kinds,
                        .bullets = kinds * row.boomCount,
                        .damage = {103, 154},
                        .seconds = skill.delayAttack + float(row.boomCount) * skill.timePerShot +
                                   row.explosionTime + row.bulletSpeed};
    };
    return AttackRow{boss, "mines", expected}.Before([](EnemyBase& thrower) {
        for (BossMines& row : thrower.object.GetInChildren<BossMineSkill>()->attackDatas)
            row.damagePercent = row.damageExplosionPercent = 1.5f;
    });
}

// Reads the number of ways from the first shot of the controller only, so the list must not be
// empty and later shots don't count. The "star" entry doesn't use it and expects a volley of 1.
int WaysOf(const B14PatternSkill& skill) {
    return skill.b14ShotController->m_shotList.front().m_shotObj->Get<ZarnFanShot>()->m_wayNum;
}
// Lets the boss's body hit only once. Its contact damage can't be 0, because the sound waves use it too.
void TouchesOnce(EnemyBase& boss) { boss.Get<BossHitbox>()->hitDamageCountdown = 1000; }
// Cuts to whole roars but never below one: 1 second at 0.3 gives 3, and 0.2 seconds at 0.3 gives 1
// instead of 0. The "choir" entry uses the result for both its hits and its length.
int Roars(const B15Roar& row) { return std::max(int(row.durantion / row.deltaShot), 1); }

// Check where each delay comes from before copying an entry: "blades" of b11 and "hands" and
// "choir" of b15 read delayAttack from the row, the others from the skill. The "lens" of b11 hits
// once at the start and then once per interval in the remaining time: with 2 seconds and an
// interval of 0.1 that is 1 + 19 = 20.
const std::vector<AttackRow> kRows = {
    ATTACK("bosses/b09", "breath", B09Skill1AttackComponent, .volley = 1, .bullets = row.numberShot,
           .damage = {Up(row.damagePercent)}, .seconds = Shots(skill, row) + 3),
    Mines("bosses/b09", 1),
    ATTACK("bosses/b09", "blasts", B09Skill3AttackComponent, .damage = {kTableAttack},
           .hits = row.attackCount),
    ATTACK("bosses/b09", "rushes", B09RageAttackComponent, .beams = 3, .damage = {Down(row.damagePercent)}),

    ATTACK("bosses/b10", "hunters", B10Skill1AttackComponent, .volley = 1, .bullets = row.numberShot,
           .damage = {Up(row.damagePercent)}, .hits = row.numberShot,
           .seconds = Shots(skill, row) + skill.delayAfterAttack),
    ATTACK("bosses/b10", "zones", B10Skill2AttackComponent, .volley = 1, .bullets = row.numberShot,
           .damage = {Up(row.damagePercent)}, .seconds = Shots(skill, row)),
    ATTACK("bosses/b10", "pairs", B10Skill3AttackComponent, .minions = 2 * row.numberShot,
           .damage = {Down(row.damageMiniEnemyPercent)},
           .seconds = Shots(skill, row) + skill.delayAfterAttack, .lingers = 4),
    ATTACK("bosses/b10", "storm", B10RageAttackComponent, .volley = 1, .bullets = row.numberShot,
           .damage = {Up(row.damageBulletPercent), Down(0.1f)},
           .seconds =
               skill.delayAttack + float(row.numberShot) * InFrames(row.deltaShot) + skill.delayAfterAttack),

    ATTACK("bosses/b11", "mortar-shell", B11Skill1AttackComponent, .volley = 1, .bullets = 1,
           .damage = {Twice(row.damagePercentParent)}, .hits = 1, .seconds = skill.delayAttack),
    ATTACK("bosses/b11", "fans", B11Skill2AttackComponent, .volley = 1 + row.bulletCount / 2 * 2,
           .bullets = row.attackCount * (1 + row.bulletCount / 2 * 2), .damage = {Twice(row.damagePercent)},
           .seconds = skill.delayAttack + float(row.attackCount) * row.deltaShotTime),
    ATTACK("bosses/b11", "lens", B11Skill3AttackComponent, .beams = 1, .damage = {Down(row.damagePercent)},
           .hits = 1 + Pulses(row.duration - 1 / 60.0f, row.deltaShot),
           .seconds = skill.delayAttack + row.duration + 0.1f),
    ATTACK("bosses/b11", "blades", B11RageAttackComponent, .beams = 2, .damage = {Down(row.damagePercent)},
           .hits = 2 * Pulses(row.duration, row.deltaShot), .seconds = row.delayAttack + row.duration),

    ATTACK("bosses/b12", "walls", B12Skill1AttackComponent, .traps = 1,
           .damage = {Down(row.bullet->Get<T02Base>()->laserAtkPercent)}, .seconds = skill.delayAttack + 0.5f,
           .lingers = 2)
        .Before(WithoutMoons),
    ATTACK("bosses/b12", "rain", B12Skill2AttackComponent, .traps = Rained(row),
           .damage = {Down(row.damagePercent)}, .seconds = skill.delayAttack + row.totalTimeAttack,
           .wears = true)
        .Before(WithoutMoons),
    ATTACK("bosses/b12", "darts", B12Skill3AttackComponent, .damage = {Down(skill.damagePercent)},
           .hits = row.bulletCount, .seconds = skill.delayAttack + skill.startAttackTime + 2)
        .Before(WithoutMoons),
    ATTACK("bosses/b12", "hole", B12RageAttackComponent, .damage = {Down(row.damagePercent)},
           .hits = row.numberMeteorite)
        .Before(WithoutMoons),

    ATTACK("bosses/b13", "walls", B13Skill1AttackComponent, .traps = row.attackCount,
           .damage = {Down(row.bullet->laserAtkPercent)},
           .seconds = skill.delayAttack + 5 * float(row.attackCount) + 1),
    Mines("bosses/b13", 2),
    ATTACK("bosses/b13", "waves", B13Skill3AttackComponent, .volley = 2, .bullets = 2,
           .damage = {kTableAttack}, .hits = 2),
    ATTACK("bosses/b13", "comets", B13RageAttackComponent, .traps = Rained(row),
           .damage = {Down(row.damagePercent)}, .wears = true),

    ATTACK("bosses/b14", "star", B14PatternSkill, .volley = 1, .damage = {kTableAttack}, .seconds = 8),
    ATTACK("bosses/b14", "fans", B14PatternSkill, .volley = WaysOf(skill), .damage = {kTableAttack},
           .seconds = 5),
    ATTACK("bosses/b14", "curtain", B14PatternSkill, .volley = WaysOf(skill), .damage = {kTableAttack},
           .seconds = 5),
    ATTACK("bosses/b14", "spears", B14RageAttackComponent, .damage = {kTableAttack},
           .seconds = skill.delayAttack + 5 * row.deltaTime + 3 + 50 / row.speed + 2, .touches = true),

    ATTACK("bosses/b15", "hands", B15Skill1AttackComponent, .volley = 1, .bullets = row.numberShot,
           .damage = {Up(row.damagePercent)},
           .seconds = row.delayAttack + float(row.numberShot) * InFrames(row.deltaShot)),
    ATTACK("bosses/b15", "eyes", B15Skill2AttackComponent, .beams = 2, .damage = {Down(row.damagePercent)},
           .hits = 2 * Pulses(float(row.numberShot) * row.durantionShot, row.deltaDamage),
           .seconds = float(row.numberShot) * (skill.warningTime + row.durantionShot)),
    ATTACK("bosses/b15", "choir", B15Skill3AttackComponent, .damage = {Down(row.damagePercent)},
           .hits = int(row.bullets.size()) * Roars(row),
           .seconds = row.delayAttack + float(Roars(row)) * row.deltaShot, .touches = true)
        .Before(TouchesOnce),
    ATTACK("bosses/b15", "rampart", B15RageAttackComponent, .seconds = 2),
};

} // namespace last_bosses

// The rows need their qualified name here, outside the namespace. An entry added to kRows is
// passed on with the others.
ATTACK_TABLE(LastBosses, last_bosses::kRows);
