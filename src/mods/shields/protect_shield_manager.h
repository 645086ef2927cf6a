#pragma once
// The bubble: while it stands, nothing hurts its wearer. The ship has one, and so have turrets and
// drones.
#include "combat/hit.h"
#include "combat/shield.h"
#include "combat/ship/ship_skill.h"

class ShieldRipple;

class ProtectShieldManager : public Shield, public IHitbox {
public:
    Need<ShieldRipple> ripple;
    FIELDS(Shield, ripple)

    void TakeHit(const HitInfor& hit, Vec2 position, HitType type) override;
};

// Switches the bubbles on and off in turns, for the rest of the run.
class ShieldEffect : public ShipSeflEffect {
public:
    static inline const Symbol shiledId = "shield";
    ShieldEffect(const Ref<ShipBase>& ship, float durantion, float countdown)
        : ShipSeflEffect(shiledId, ship), shieldDurantion(durantion), shieldCountdown(countdown) {}

    // How many seconds the bubble is on, and off. A change doesn't affect the phase that has already begun.
    FloatStat shieldDurantion, shieldCountdown;

    void EffectTo() override;
    void Updating(float deltaTime) override;

private:
    void Turn(bool on);

    bool isOn_ = false;
    Countdowner turn_; // time left of the current on or off phase
};
