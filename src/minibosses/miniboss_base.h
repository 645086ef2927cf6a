#pragma once
// The large enemy of a miniboss wave. A new family is a template built on minibosses/miniboss.json, and a file pair
// with its skills: see miniboss_skill.h. Whatever it does beside its states is a habit.
#include "enemies/guardians/guardian_base.h"
#include "enemies/guardians/skill_attack.h"

// Something that goes on all its life: an escort, a shield.
class MinibossHabit : public ObjectPart {
public:
    FIELDS(ObjectPart)
};

class MinibossGroup;

class MinibossBase : public GuardianBase {
public:
    int minibossIndex = 0;                // its row in the catalogue, which has the light that it brings
    bool canDispatchMinibossSpawn = true; // one of a group doesn't announce itself
    bool clearsField = false;             // when it dies in the endless mode
    FIELDS(GuardianBase, minibossIndex, canDispatchMinibossSpawn, clearsField)

    Ref<MinibossGroup> myParent; // none: it fights alone

    int HitboxTurns() const override { return 1; }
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
