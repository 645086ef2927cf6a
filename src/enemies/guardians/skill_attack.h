#pragma once
// The attack component of a creature with several attacks. Each attack is a skill on its own child object:
//
//     "BossAttack": {"skillAttacks": ["#fan", "#darts"]},
//     "children": [{"name": "fan", "FanSkill": {"numberShot": 3}}, {"name": "darts", ...}]
//
// The routine Steps is the skill's attack. The attack ends when the routine ends.
#include "enemies/enemy_attack.h"

class GuardianMove;
class SkillAttack;

class Skill : public Component {
public:
    FIELDS(Component)
    Ref<SkillAttack> attack; // the attack component that runs this skill

    virtual void PreloadIngame() {}
    virtual void Initialize() {}
    virtual void StartAttack() {} // called when the skill is chosen
    virtual void Updating() {}    // called in each frame while the skill runs
    virtual void Attacking() { StartRoutine(ToTheEnd()); }
    virtual void EndAttack();
    // Called when the skill ends or is interrupted. Switches off everything that the skill has switched on.
    virtual void StopAttack() { StopRoutines(); }

protected:
    virtual Routine Steps() = 0;
    Routine FlyTo(Vec2 viewPoint); // flies to this place of the screen, and ends on arrival
    GuardianMove& Move() const;
    void LookAtShip() const; // turns the creature a little to the ship; call it in each frame

private:
    Routine ToTheEnd();
};

class SkillAttack : public EnemyAttack {
public:
    std::vector<Ref<Skill>> skillAttacks;
    FIELDS(EnemyAttack, skillAttacks)

    Ref<Skill> currentAttack;
    Ref<Skill> preAttack; // the skill that was chosen last; not reset when the pool reuses the creature

    void ChooseAttack(); // chooses a random skill, if possible not preAttack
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
    // Returns all skills that this creature can use. If your code starts a skill that isn't in skillAttacks,
    // override this function and add the skill. Otherwise the skill fails with "absent SkillAttack".
    virtual std::vector<Ref<Skill>> AllSkills() const { return skillAttacks; }
};
