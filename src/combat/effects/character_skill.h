#pragma once
#include "combat/object_base.h"
#include "foundation/countdowner.h"

// A burn: damage over time. When the ship is the causer, its burn stats are added.
struct BurnEffect {
    Ref<ObjectBase> causer;
    float duration = 0, deltaBurn = 0; // seconds of the whole burn, and between two hits
    int damage = 0;                    // one hit deals this much for each stack
    int maxStack = 1;
};

// A character's timed effects. The burn is the only kind.
class CharacterSkill : public ObjectPart {
public:
    FIELDS(ObjectPart)

    // A character has at most one burn. Another burn adds a stack to it, up to the new burn's maxStack, and
    // restarts its time. Of the two burns, the higher damage and the longer duration count.
    virtual void AddCountdownEffect(BurnEffect burn);
    int BurnStack() const { return stack_; } // 0: it doesn't burn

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
