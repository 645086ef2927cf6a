#pragma once
#include "combat/character_base.h"
#include "foundation/countdowner.h"

class DroneStat;
class FrontBullet;
class Laser;
struct HitInfor;

// Fires bullets straight up, from each of the drone's barrels in turn.
class DroneAttack : public CharacterAttack {
public:
    std::vector<Ref<Transform>> firePoints;
    Template<FrontBullet> bullet;
    int numberPreload = 15;
    FIELDS(CharacterAttack, firePoints, bullet, numberPreload)

    void Check() const override;
    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;

protected:
    void Arm(HitInfor& hit) const;
    float FireRate() const; // seconds between shots
    const DroneStat& Stat() const;
    static bool ShipShoots();

private:
    Countdowner attackCountdowner_;
    size_t next_ = 0;
};

// Fires a laser beam: shows a warning line, then the beam, and then pauses.
class DroneBeamAttack : public DroneAttack {
public:
    Need<Laser> laser, warningLine;
    float delayAttack = 0.5f, laserDuration = 0.8f, deltaShot = 0.2f; // seconds
    float radiusSize = 0.5f;
    FIELDS(DroneAttack, laser, warningLine, delayAttack, laserDuration, deltaShot, radiusSize)

    void Check() const override;
    void PreloadIngame() override {}
    void Updating() override {}
    void OnEnable() override { StartRoutine(Beams()); }
    void OnDisable() override;

private:
    Routine Beams();
};
