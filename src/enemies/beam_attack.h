#pragma once
#include "combat/effects/laser.h"
#include "enemies/enemy_attack.h"

// Attacks with beams that turn with the body: aims, shows where they will be, and burns. E08 and E13 do just that.
class BeamAttack : public EnemyAttack {
public:
    float aimTime = 1;         // seconds
    float delayTime = 1.2f;    // of the warning
    float shotDuration = 1.5f; // of the beams
    float deltaShot = 0.3f;    // between two hits of each
    float damagePercent = 1;   // of its attack, for each hit
    float laserSize = 0.7f;    // how wide they are on an enemy of size 1
    std::vector<Ref<Laser>> lasers, warnings;
    FIELDS(EnemyAttack, aimTime, delayTime, shotDuration, deltaShot, damagePercent, laserSize, lasers,
           warnings)

    const StateGraph& States() const override;
    void Attacking() override { StartRoutine(Beams()); }
    void AimTarget() override; // until the beams burn
    void EndAttack() override;
    void Destroy() override { EndBeams(); }

protected:
    enum Phase { Aims, Warns, Burns } phase = Aims;
    void StartBeams(); // and loads them
    Routine Warn();

private:
    Routine Beams();
    void EndBeams();
};
