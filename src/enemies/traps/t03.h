#pragma once
// T03 and T04: a single body that crosses the field and scorches whatever is near it, pulse by pulse. Its middle hurts
// more. They differ in their templates only: a fast comet, a slow boulder.
#include "enemies/enemy_hitbox.h"
#include "enemies/traps/trap_base.h"
#include "foundation/countdowner.h"

class T03Base : public TrapBase {
public:
    Need<RadiusHitbox> radiusHitbox, centerHitbox;
    float centerAtkPercent = 1.5f; // the centre's damage, as a share of the trap's attack
    Need<Collider> myCollider;     // switched on for each pulse
    float deltaAttack = 0.5f;      // seconds between two pulses
    Need<Sprite> glow;
    FIELDS(TrapBase, radiusHitbox, centerHitbox, centerAtkPercent, myCollider, deltaAttack, glow)

    void StartMove();
    void Initialize() override;
    void Updating() override;
    void OnEnter(Collider& other) override;

protected:
    const StateGraph& States() const override;

private:
    Countdowner deltaAttackCountdowner_;
    HitInfor hitboxInfor_;
};
