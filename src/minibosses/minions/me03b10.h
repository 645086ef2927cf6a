#pragma once
#include "combat/effects/lightning.h"
#include "minibosses/minions/boss_minion.h"

// ME03B10: one of a pair. When both are in their places, lightning joins them until one falls, and then both do.
class ME03B10Base : public BossMinion {
public:
    Ref<LightningLine> lightningLine;
    Ref<Line> warningLine; // where it will be
    float warningTime = 1;
    FIELDS(BossMinion, lightningLine, warningLine, warningTime)

    bool isBigBrother = false; // who draws the line
    Ref<ME03B10Base> myBrother;
    Life mother; // it goes with her

    bool CanAttack() const;
    void Join();
    void Initialize() override;
    void Updating() override;
    void Die() override;

protected:
    const StateGraph& States() const override;

private:
    Routine Lightning();
};
