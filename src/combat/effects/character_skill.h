#pragma once
#include "combat/object_base.h"
#include "foundation/countdowner.h"

// Damage over time. If the ship causes the burn, the ship's burn stats make it stronger.
struct BurnEffect {
    Ref<ObjectBase> causer;
    float duration = 0, deltaBurn = 0; // seconds of the whole burn, and between two hits
    int damage = 0;                    // the damage of one hit; two stacks deal twice as much
    int maxStack = 1;
};

// A character's timed effects. The burn is the only kind.
class CharacterSkill : public ObjectPart {
public:
    FIELDS(ObjectPart)

    // Sets the character on fire. If the character is already burning, adds a stack and restarts the time.
    // The higher damage and the longer duration of the two burns count.
    virtual void AddCountdownEffect(BurnEffect burn);
    int BurnStack() const { return stack_; } // 0: the character isn't burning

    void OnCreate() override;
    void Initialize() override { SetStack(0); }
    void Updating() override;
    void Destroy() override { SetStack(0); }

private:
    void SetStack(int stack);

    BurnEffect burn_;
    int stack_ = 0;
    Ref<class BurningStackEffect> flames_; // may be missing
    Countdowner effectCountdowner_, deltaBurnTimer_;
    HitInfor hit_;
};
