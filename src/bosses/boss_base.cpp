/*
 * Turns lost hit points into phases and rages. A hit goes through BossHealth::HPReduce to
 * CheckPhase, which may advance the phase index and set isInRageStatus; the state table sees that
 * flag and calls StartRage, then EndRage once the attack is over. Death takes two steps: Die
 * starts the break-up effect, and Burst, its callback, runs the base class's Die.
 */
#include "bosses/boss_base.h"
#include "app/sound_manager.h"
#include "bosses/boss_attack.h"
#include "bosses/boss_effect.h"
#include "bosses/boss_hitbox.h"
#include "bosses/boss_move.h"
#include "combat/run.h"
#include "enemies/enemy_data.h"
#include "foundation/event_dispatcher.h"

COMPONENT(BossBase);
COMPONENT(BossHealth);

void BossBase::Check() const {
    if (phases.empty())
        throw BadData("a boss needs at least one phase");
}

void BossBase::OnCreate() {
    GuardianBase::OnCreate();
    bossAttack = Get<BossAttack>();
    bossMove = Get<BossMove>();
    bossHitbox = Get<BossHitbox>();
    bossEffect = Get<BossEffect>();
}

void BossBase::Initialize() {
    GuardianBase::Initialize();
    currentPhaseIndex_ = 0;
    // With 0 here, a first hit that leaves hit points is checked, but one that leaves exactly 0
    // counts as unchanged and starts no phase.
    preHp_ = 0;
    isInRageStatus = isInEffectRage = false;
    Announce(true);
    if (!Run::Current().IsTest())
        SoundManager::PlayWarning();
    bossHitbox->TurnOnShield();
}

void BossBase::Destroy() {
    if (!IsInitialized())
        return;
    GuardianBase::Destroy();
    Announce(false);
}

void BossBase::Announce(bool isSpawn) {
    EventDispatcher::Dispatch(
        EventKey::OnBossSpawnParam{this, isSpawn, EnemyData::Instance()->GetBossBGColor(bossIndex)});
}

void BossBase::EndIdle() {
    // Only the idle after the arrival takes down the shield that Initialize turned on.
    if (isIdleAfterAppear)
        bossHitbox->TurnOffShield();
    GuardianBase::EndIdle();
}

// ---- phases -----------------------------------------------------------------------------------------------

void BossHealth::HPReduce(int hp) {
    CharacterHealth::HPReduce(hp);
    if (hp > 0)
        Owner<BossBase>().CheckPhase();
}

void BossBase::CheckPhase() { CheckPhase(characterHealth->CurrentHp(), characterStat->maxHP.Value()); }

// Starts at most one new phase, which begins with the boss's rage attack. If one hit passes the
// hpPercentMilestone of two phases, the second phase starts at the first hit after that rage attack.
void BossBase::CheckPhase(int currentHp, int maxHp) {
    size_t next = currentPhaseIndex_ + 1;
    // A hit during a rage isn't stored in preHp_, so the first hit afterwards is compared with the
    // value from before the rage.
    if (isInRageStatus || next >= phases.size() || currentHp == preHp_)
        return;
    preHp_ = currentHp;
    // Example: with milestones 100, 70 and 40, a hit from 1000 to 350 of 1000 gives 35 <= 70 and
    // starts phase 1. After that rage, a hit to 340 gives 34 <= 40 and starts phase 2. The
    // milestone of phase 0 is not read here.
    if (float(currentHp) * 100.0f / float(maxHp) <= phases[next].hpPercentMilestone)
        ChangeToNextPhase();
}

void BossBase::CheckRows(const Component& holder, std::string_view field, size_t size, Rows rows) {
    Ref<BossBase> boss = holder.object.GetInParents<BossBase>();
    int phases = boss ? int(boss->phases.size()) : 1;
    // Three phases need 3 rows, or 2 for the rage attack. The minimum of 1 also holds for a boss
    // with a single phase, because RowIndex can't clamp to an empty list.
    int needed = std::max(rows == PerRage ? phases - 1 : phases, 1); // the first phase has no rage
    if (int(size) < needed)
        throw BadData(Format("{0} needs {1} rows, one for each {2}, and has {3}", field, needed,
                             rows == PerRage ? "rage" : "phase (only the 'rageAttack' has one for each rage)",
                             int(size)));
}

size_t BossBase::RowIndex(const Component& holder, size_t size, Rows rows) const {
    int phase = int(currentPhaseIndex_);
    int wanted = rows == PerRage ? phase - 1 : phase; // the first phase has no rage
    // In phase 2 a rage list gives row 1. In phase 0 it would want row -1, and gets row 0 and an
    // error in the log.
    int row = std::clamp(wanted, 0, int(size) - 1);
    if (row != wanted)
        LogError("Out of range array: " + std::string(holder.object.name.Text()));
    return size_t(row);
}

void BossBase::ChangeToNextPhase() {
    isInRageStatus = true;
    // The index moves before the rage starts, so the first rage already runs in phase 1 and reads
    // rage row 0.
    ++currentPhaseIndex_;
}

// ---- rage -------------------------------------------------------------------------------------------------

void BossBase::StartRage() {
    // This sets isInEffectRage, which holds the boss in PreRage until the knockback ends.
    bossMove->RageKnockback();
    bossEffect->StartBreakEffect();
    bossHitbox->TurnOnInvulnerable(-1, true);
    bossAttack->StopAttack();
    bossHitbox->TurnOnShield();
    EventDispatcher::Dispatch(EventKey::OnBossRage{this, true});
}

// Leaves isInRageStatus set; BossAttack::EndRage, which the Rage state lists next, clears it.
void BossBase::EndRage() {
    bossHitbox->TurnOffShield();
    bossHitbox->TurnOffInvulnerable();
    bossEffect->EndBreakEffect();
    EventDispatcher::Dispatch(EventKey::OnBossRage{this, false});
}

// ---- death ------------------------------------------------------------------------------------------------

void BossBase::Die() {
    bossMove->EndMove();
    bossAttack->StopAttack();
    // Without a preDieBoss this calls Burst at once, so GuardianBase::Die runs before OnDefeatBoss
    // is sent. Otherwise OnDefeatBoss goes out first, while the boss is still breaking apart.
    bossEffect->StartPreDieBoss({this, &BossBase::Burst});
    DispatchOnDie();
}

void BossBase::Burst() {
    bossEffect->Burst();
    GuardianBase::Die();
}

void BossBase::RemoveMe() {
    GameLoader::Instance()->DespawnEnemy(*this);
    onRemove(*this);
}

void BossBase::DispatchOnDie() { EventDispatcher::Dispatch(EventKey::OnDefeatBoss); }
