#pragma once
// T03 and T04: a single body that crosses the field. It hurts a ship that is near, again and again, and most
// in the middle. The two differ only in their templates: T03 is a small, fast comet, T04 a large, slow
// boulder.
#include "enemies/enemy_hitbox.h"
#include "enemies/traps/trap_base.h"
#include "foundation/countdowner.h"

class T03Base : public TrapBase {
public:
    Need<RadiusHitbox> radiusHitbox, centerHitbox;
    float centerAtkPercent = 1.5f; // the centre's damage, as a share of the trap's attack
    Need<Collider> myCollider;     // on for one frame at each hit
    float deltaAttack = 0.5f;      // seconds between two hits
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
