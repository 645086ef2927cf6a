/*
 * Chooses one skill at a time and passes the attack's calls on to it. ChooseAttack picks the
 * skill, Attacking starts its routine, and ToTheEnd runs the steps, cleans up, and ends the attack
 * through the SkillAttack. An interrupted attack is cleaned up by SkillAttack::StopAttack instead.
 */
#include "enemies/guardians/skill_attack.h"
#include "enemies/guardians/guardian_move.h"
#include "foundation/random_helper.h"

COMPONENT(SkillAttack);

// ---- one skill --------------------------------------------------------------------------------------------

Routine Skill::ToTheEnd() {
    co_await Steps();
    StopAttack();
    EndAttack();
}

Routine Skill::FlyTo(Vec2 viewPoint) {
    Move().StartMoveAttack(viewPoint);
    while (!Move().isEndMove)
        co_await NextFrame();
}

GuardianMove& Skill::Move() const { return *attack->Get<GuardianMove>(); }

void Skill::LookAtShip() const { attack->Owner<EnemyBase>().LookTarget(true); }

void Skill::EndAttack() { attack->EndAttack(); }

// ---- the choice of skills ---------------------------------------------------------------------------------

void SkillAttack::PreloadIngame() {
    for (const Ref<Skill>& skill : AllSkills())
        skill->PreloadIngame();
}

void SkillAttack::Initialize() {
    EnemyAttack::Initialize();
    currentAttack = {};
    for (const Ref<Skill>& skill : AllSkills()) {
        // Set before Initialize, so that the skill can already use its attack component there.
        skill->attack = this;
        skill->Initialize();
    }
}

void SkillAttack::ChooseAttack() {
    std::vector<Ref<Skill>> others = skillAttacks;
    // With fan and darts, and fan used last, only darts is left. A creature with a single skill
    // has an empty list here, so the line below falls back to the full one and repeats it.
    std::erase(others, preAttack);
    SetCurrentAttack(RandomHelper::RandomInCollection(others.empty() ? skillAttacks : others));
}

void SkillAttack::SetCurrentAttack(const Ref<Skill>& skill) {
    currentAttack = preAttack = skill;
    // An empty skill is allowed; Attacking then ends the attack.
    if (!skill)
        return;
    skill->StartAttack();
    LogDetail("Change Attack " + std::string(skill->object.name.Text()));
}

void SkillAttack::Attacking() {
    if (currentAttack)
        currentAttack->Attacking();
    else
        EndAttack(); // the creature has no skills
}

void SkillAttack::Updating() {
    if (currentAttack)
        currentAttack->Updating();
}

void SkillAttack::EndAttack() {
    EnemyAttack::EndAttack();
    currentAttack = {};
}

void SkillAttack::StopAttack() {
    // Empties currentAttack before the call, so a second StopAttack finds nothing to stop.
    const Ref<Skill> stopped = std::exchange(currentAttack, {});
    if (stopped)
        stopped->StopAttack();
}

void SkillAttack::Destroy() {
    StopAttack();
    // Calls the base version, since StopAttack has already emptied currentAttack.
    EnemyAttack::EndAttack();
}
