#pragma once
// The bubble: a shield against all damage, for the ship, a turret or a drone.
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

// Switches the bubble on for some seconds, off for some seconds, and so on until the run ends.
class ShieldEffect : public ShipSeflEffect {
public:
    static inline const Symbol shiledId = "shield";
    ShieldEffect(const Ref<ShipBase>& ship, float durantion, float countdown)
        : ShipSeflEffect(shiledId, ship), shieldDurantion(durantion), shieldCountdown(countdown) {}

    // How many seconds the bubble is on, and off. A change takes effect in the next phase.
    FloatStat shieldDurantion, shieldCountdown;

    void EffectTo() override;
    void Updating(float deltaTime) override;

private:
    void Turn(bool on);

    bool isOn_ = false;
    Countdowner turn_; // time left of the current on or off phase
};
