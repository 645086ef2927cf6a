#pragma once
#include "bosses/minions/boss_minion.h"
#include "foundation/countdowner.h"

// MERageB08 heals B08 for as long as it lives. A line between the two shows the healing.
class MERageB08Base : public BossMinion {
public:
    float deltaHealTime = 1.5f; // seconds between two heals
    Need<Line> lineEffect;
    float lineSize = 0.7f;
    RangeFloatValue sizeLinePercentRandom{0.8f, 1.2f};
    TweenAnimation healMove; // plays with each heal
    FIELDS(BossMinion, deltaHealTime, lineEffect, lineSize, sizeLinePercentRandom, healMove)

    Ref<EnemyBase> targetEnemy;
    float valueHealPercent = 0.005f; // each heal restores this share of the boss's hit points

    void Initialize() override;
    void Updating() override;
    bool IsPlaced() const override { return true; }

protected:
    const StateGraph& States() const override;

private:
    Countdowner deltaHeal_;
};
