#pragma once
#include "mods/shields/breaking_shield.h"

// A wall that moves from side to side in the middle of the field. It hurts enemies that touch it, and throws
// them back.
class WallShieldManager : public BreakingShield {
public:
    Need<Line> wallShieldProgress; // the wall's health bar
    float progressLength = 3.6f;
    FIELDS(BreakingShield, wallShieldProgress, progressLength)

    // `speed` is in world units a second.
    void EnableWallShield(int hp, int damage, float timeReborn, float speed);

    void OnFrame() override;
    void OnEnter(Collider& other) override;

protected:
    void OnHit(const Ref<ObjectBase>&) override { ShowHp(); }
    void OnReborn() override { ShowHp(); }

private:
    void ShowHp();
    HitInfor hitboxInfor_; // the damage to an enemy that touches the wall
};
