#include "enemies/guardians/skill_attack.h"
#include "enemies/guardians/guardian_move.h"
#include "foundation/random_helper.h"

COMPONENT(SkillAttack);

// ---- one of them ------------------------------------------------------------------------------------------

Routine Skill::ToTheEnd() {
    co_await Steps();
    StopAttack();
    EndAttack();
}

Routine Skill::FlyTo(Vec2 viewPoint) {
    Ref<GuardianMove> move = attack->Get<GuardianMove>();
    move->StartMoveAttack(viewPoint);
    while (!move->isEndMove)
        co_await NextFrame();
}

void Skill::EndAttack() { attack->EndAttack(); }

// ---- all of them ------------------------------------------------------------------------------------------

void SkillAttack::PreloadIngame() {
    for (const Ref<Skill>& skill : AllSkills())
        skill->PreloadIngame();
}

void SkillAttack::Initialize() {
    EnemyAttack::Initialize();
    currentAttack = {};
    for (const Ref<Skill>& skill : AllSkills()) {
        skill->attack = this;
        skill->Initialize();
    }
}

void SkillAttack::ChooseAttack() {
    std::vector<Ref<Skill>> others = skillAttacks;
    std::erase(others, preAttack);
    SetCurrentAttack(RandomHelper::RandomInCollection(others.empty() ? skillAttacks : others));
}

void SkillAttack::SetCurrentAttack(const Ref<Skill>& skill) {
    currentAttack = preAttack = skill;
    if (!skill)
        return;
    skill->StartAttack();
    LogDetail("Change Attack " + std::string(skill->object.name.Text()));
}

void SkillAttack::Attacking() {
    if (currentAttack)
        currentAttack->Attacking();
    else
        EndAttack(); // it has none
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
    if (Ref<Skill> stopped = std::exchange(currentAttack, {}))
        stopped->StopAttack();
}

void SkillAttack::Destroy() {
    StopAttack();
    EnemyAttack::EndAttack();
}
