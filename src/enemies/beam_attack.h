#pragma once
#include "combat/effects/laser.h"
#include "enemies/enemy_attack.h"

// An attack with beams: the enemy aims, shows warning lines, and switches the beams on. E08 and E13 use this
// class without changes.
class BeamAttack : public EnemyAttack {
public:
    float aimTime = 1;             // seconds before the warning
    float delayTime = 1.2f;        // seconds of warning
    float shotDuration = 1.5f;     // seconds that the beams burn
    float deltaShot = 0.3f;        // seconds between two hits of a beam
    float damagePercent = 1;       // a hit's damage, as a share of the enemy's attack
    float laserSize = 0.7f;        // the beams' width on an enemy of size 1
    float timeOffLaserPercent = 1; // after this share of shotDuration, the beams narrow to nothing
    float warningAlpha = 0.5f;     // the opacity of a blinking warning line while it is on
    int warningMaxStack = 4;       // a blinking line is on for this many frames, then off for as many
    std::vector<Ref<Laser>> lasers, warnings;
    FIELDS(EnemyAttack, aimTime, delayTime, shotDuration, deltaShot, damagePercent, laserSize,
           timeOffLaserPercent, warningAlpha, warningMaxStack, lasers, warnings)

    const StateGraph& States() const override;
    void Attacking() override { StartRoutine(Beams()); }
    void AimTarget() override; // turns to the ship, but not while the beams burn
    void EndAttack() override;
    void Destroy() override { EndBeams(); }
    void Check() const override;

protected:
    enum Phase { Aims, Warns, Burns } phase = Aims;

    Routine Warn(float steadyShare); // after this share of delayTime, the lines blink and narrow
    virtual void StartWarning(Laser& warning);
    void StartBeams();
    virtual bool Hurts(const Laser&) const { return true; }

private:
    Routine Beams();
    float BeamWidth() const { return laserSize * transform.Scale().x; }
    void EndBeams();
};
