#pragma once
// A creature with several attacks. Each is a skill, on an object of its own below the creature:
//
//     "BossAttack": {"skillAttacks": ["#fan", "#darts"]},
//     "children": [{"name": "fan", "FanSkill": {"numberShot": 3}}, {"name": "darts", ...}]
//
// A skill is a routine that reads from top to bottom: charge, fire, wait. When it ends, so does the attack.
#include "enemies/enemy_attack.h"

class SkillAttack;

class Skill : public Component {
public:
    FIELDS(Component)
    Ref<SkillAttack> attack; // whose it is

    virtual void PreloadIngame() {}
    virtual void Initialize() {}
    virtual void StartAttack() {} // it was chosen
    virtual void Updating() {}    // in each frame of it
    virtual void Attacking() { StartRoutine(ToTheEnd()); }
    virtual void EndAttack();
    // It has ended, or something cut it short: what it switched on must go.
    virtual void StopAttack() { StopRoutines(); }

protected:
    virtual Routine Steps() = 0;
    Routine FlyTo(Vec2 viewPoint); // to a place on the screen

private:
    Routine ToTheEnd();
};

class SkillAttack : public EnemyAttack {
public:
    std::vector<Ref<Skill>> skillAttacks;
    FIELDS(EnemyAttack, skillAttacks)

    Ref<Skill> currentAttack;
    Ref<Skill> preAttack; // the last one: also of an earlier life

    void ChooseAttack(); // any but the last one
    void SetCurrentAttack(const Ref<Skill>& skill);
    void StopAttack();
    bool CanAttack() const override { return true; }
    void Attacking() override;
    void EndAttack() override;

    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;
    void Destroy() override;

protected:
    virtual std::vector<Ref<Skill>> AllSkills() const { return skillAttacks; }
};
