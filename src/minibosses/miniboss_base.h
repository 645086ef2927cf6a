#pragma once
// The large enemy of a miniboss wave. To add a miniboss, write a template with the base
// minibosses/miniboss.json, and its skills in C++ (see miniboss_skill.h).
#include "enemies/guardians/guardian_base.h"
#include "enemies/guardians/skill_attack.h"
#include "ui/tween_animation.h"

// A behaviour that runs in every state of a miniboss, such as an escort or a phased shield.
class MinibossHabit : public ObjectPart {
public:
    FIELDS(ObjectPart)
};

class MinibossGroup;

class MinibossBase : public GuardianBase {
public:
    int minibossIndex = 0;                // its row in EnemyData; the row sets the colour of the background
    bool canDispatchMinibossSpawn = true; // false for a group's children: only their parent is announced
    bool clearsField = false;             // in the endless mode its death removes every enemy
    TweenAnimation showAnima;             // plays at the start, for a miniboss that appears inside the view
    FIELDS(GuardianBase, minibossIndex, canDispatchMinibossSpawn, clearsField, showAnima)

    Ref<MinibossGroup> myParent; // empty if the miniboss fights alone

    int HitboxTurns() const override { return 1; }
    void OnCreate() override;
    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;
    void Destroy() override;
    void Die() override;

private:
    template <class F> void EachHabit(F call) {
        for (Component* part : object.Components())
            if (auto* habit = As<MinibossHabit>(*part))
                call(*habit);
    }
    void Announce(bool isSpawn);
};

class MinibossAttack : public SkillAttack {
public:
    FIELDS(SkillAttack)
    const StateGraph& States() const override;
};
