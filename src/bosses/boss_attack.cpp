/*
 * Connects a boss's rage attack to the state table. The Rage state calls StartRage to select that
 * skill and EndRage to stop it. RowsOf compares addresses, so a skill gets rage rows only if it is
 * the one that rageAttack points to.
 */
#include "bosses/boss_attack.h"
#include "bosses/boss_states.h"

COMPONENT(BossAttack);

const StateGraph& BossAttack::States() const { return StatesOf<BossStates>(); }

void BossAttack::Check() const {
    Ref<BossBase> boss = Get<BossBase>();
    if (boss && boss->phases.size() > 1 && !rageAttack)
        throw BadData("needs a 'rageAttack': its boss has more than one phase");
}

std::vector<Ref<Skill>> BossAttack::AllSkills() const {
    std::vector<Ref<Skill>> all = skillAttacks;
    if (rageAttack)
        all.push_back(rageAttack);
    return all;
}

BossBase::Rows BossAttack::RowsOf(const Skill& skill) {
    Ref<BossAttack> owner = skill.object.GetInParents<BossAttack>();
    return owner && owner->rageAttack.Find() == &skill ? BossBase::PerRage : BossBase::PerPhase;
}

void BossAttack::StartRage() {
    SetCurrentAttack(rageAttack);
    Owner<BossBase>().bossHitbox->TurnOnInvulnerable(-1, true);
}

void BossAttack::EndRage() {
    StopAttack();
    EndAttack();
    // While this is true CheckPhase returns early, so a further phase has to wait for this line.
    Owner<BossBase>().isInRageStatus = false;
    Owner<BossBase>().bossHitbox->TurnOffInvulnerable();
}
