#pragma once
#include "combat/hit.h"
#include "combat/shield.h"

// A saw blade of light around the ship. It hits all enemies in its circle every `deltaAttack_` seconds.
class AuraSystemManager : public Shield {
public:
    Need<Collider> myCollider; // its radius must be 1: ChangeRadius scales the whole aura
    TweenAnimation pulse;
    FIELDS(Shield, myCollider, pulse)

    void EnableAuraOffense(float deltaAttack, float percentDamage, float radius);
    void ChangeDamage(float percent) { percentDamage_ += percent; }      // adds a share of the ship's attack
    void ChangeDeltaShot(float percent) { deltaAttack_ *= 1 - percent; } // shortens the time between two hits
    void ChangeRadius(float percent) { transform.SetLocalScale(transform.LocalScale() * (1 + percent)); }

    void OnEnable() override;
    void OnEnter(Collider& other) override;

private:
    Routine Pulses();

    float deltaAttack_ = 1; // seconds between two hits
    float percentDamage_ = 0;
    HitInfor shipHit_;
};
