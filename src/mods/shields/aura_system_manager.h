#pragma once
#include "combat/hit.h"
#include "combat/shield.h"

// A saw of light round the ship. In each pulse it strikes every enemy that it reaches, as one of the ship's
// bullets would.
class AuraSystemManager : public Shield {
public:
    Need<Collider> myCollider; // of radius 1; the whole aura is scaled
    TweenAnimation pulse;
    FIELDS(Shield, myCollider, pulse)

    void EnableAuraOffense(float deltaAttack, float percentDamage, float radius);
    void ChangeDamage(float percent) { percentDamage_ += percent; }      // of the ship's attack
    void ChangeDeltaShot(float percent) { deltaAttack_ *= 1 - percent; } // sooner, from the next pulse on
    void ChangeRadius(float percent) { transform.SetLocalScale(transform.LocalScale() * (1 + percent)); }

    void OnEnable() override;
    void OnEnter(Collider& other) override;

private:
    Routine Pulses();

    float deltaAttack_ = 1; // seconds from pulse to pulse
    float percentDamage_ = 0;
    HitInfor shipHit_;
};
