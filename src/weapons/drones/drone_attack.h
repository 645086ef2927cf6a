#pragma once
#include "combat/character_base.h"
#include "foundation/countdowner.h"

class DroneStat;
class Explosioner;
class FrontBullet;
class Laser;

// What a drone fires: bullets that fly straight up, from each of its barrels in turn.
class DroneAttack : public CharacterAttack {
public:
    std::vector<Ref<Transform>> firePoints;
    Template<FrontBullet> bullet;
    float bulletSpeed = 26;
    int numberPreload = 15;
    FIELDS(CharacterAttack, firePoints, bullet, bulletSpeed, numberPreload)

    void PreloadIngame() override;
    void Updating() override;

protected:
    virtual void Launch(FrontBullet& shot);
    const DroneStat& Stat() const;
    static bool ShipShoots();

private:
    Countdowner attackCountdowner_;
    size_t next_ = 0;
};

// Bombs: they burst where they hit, or when their fuse has burnt down.
class DroneBombAttack : public DroneAttack {
public:
    Template<Explosioner> droneExplosion; // half as strong as the bomb itself
    float radiusBoom = 3, timeLife = 0.7f;
    FIELDS(DroneAttack, droneExplosion, radiusBoom, timeLife)

protected:
    void Launch(FrontBullet& shot) override;
};

// A beam that warns, burns and rests.
class DroneBeamAttack : public DroneAttack {
public:
    Ref<Laser> laser, warningLine;
    float delayAttack = 0.5f, laserDuration = 0.8f, deltaShot = 0.2f; // seconds
    float radiusSize = 0.5f;
    FIELDS(DroneAttack, laser, warningLine, delayAttack, laserDuration, deltaShot, radiusSize)

    void PreloadIngame() override {}
    void Updating() override {}
    void OnEnable() override { StartRoutine(Beams()); }
    void OnDisable() override;

private:
    Routine Beams();
};
