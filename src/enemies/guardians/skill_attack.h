#pragma once
// A creature with several attacks. Each is a skill, on an object of its own below the creature:
//
//     "BossAttack": {"skillAttacks": ["#fan", "#darts"]},
//     "children": [{"name": "fan", "FanSkill": {"numberShot": 3}}, {"name": "darts", ...}]
//
// A skill is a routine that reads from top to bottom: charge, fire, wait. When it ends, so does the attack.
#include "enemies/enemy_attack.h"

class GuardianMove;
class SkillAttack;

class Skill : public Component {
public:
    FIELDS(Component)
    Ref<SkillAttack> attack; // the attack component that runs this skill

    virtual void PreloadIngame() {}
    virtual void Initialize() {}
    virtual void StartAttack() {} // the skill was chosen
    virtual void Updating() {}    // each frame while it is the current attack
    virtual void Attacking() { StartRoutine(ToTheEnd()); }
    virtual void EndAttack();
    // The skill has ended or was cut short: whatever it switched on must go.
    virtual void StopAttack() { StopRoutines(); }

protected:
    virtual Routine Steps() = 0;
    Routine FlyTo(Vec2 viewPoint); // waits until the creature is at that place of the screen
    GuardianMove& Move() const;
    void LookAtShip() const; // one frame of turning toward the ship

private:
    Routine ToTheEnd();
};

class SkillAttack : public EnemyAttack {
public:
    std::vector<Ref<Skill>> skillAttacks;
    FIELDS(EnemyAttack, skillAttacks)

    Ref<Skill> currentAttack;
    Ref<Skill> preAttack; // the skill started last, also in an earlier life

    void ChooseAttack(); // a random skill other than preAttack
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
