#pragma once
// T03, a fast comet, and T04, a slow boulder. They hurt a ship in their circle every `deltaAttack` seconds.
// Their middle hits harder, but rarely, because a ship that has just been hit is invulnerable for a moment.
#include "enemies/enemy_hitbox.h"
#include "enemies/traps/trap_base.h"
#include "foundation/countdowner.h"

class T03Base : public TrapBase {
public:
    Need<RadiusHitbox> radiusHitbox, centerHitbox;
    float centerAtkPercent = 1.5f; // the centre's damage, as a share of the trap's attack
    Need<Collider> myCollider;     // enabled for one frame at each hit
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
