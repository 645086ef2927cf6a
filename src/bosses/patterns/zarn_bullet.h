#pragma once
// The bullet of a pattern. It steers itself, and uses the time of ZarnTimer. Angles are in degrees: 0 is up,
// 90 is left.
#include "bosses/patterns/zarn_timer.h"
#include "combat/bullets/bullet_base.h"

// How all bullets of one pattern fly.
struct ZarnFlight {
    int numberBullet = 10; // bullets in the whole pattern
    float bulletSpeed = 2, accelerationSpeed = 0;
    bool useMaxSpeed = false, useMinSpeed = false;
    float maxSpeed = 0, minSpeed = 0;
    float accelerationTurn = 0; // how fast the bullet turns left, in degrees a second
    bool usePauseAndResume = false;
    float pauseTime = 0, resumeTime = 0; // seconds after the launch; the bullet stands still between them
    bool useAutoRelease = false;
    float autoReleaseTime = 10; // seconds after the launch; then the bullet disappears
    RECORD(numberBullet, bulletSpeed, accelerationSpeed, useMaxSpeed, maxSpeed, useMinSpeed, minSpeed,
           accelerationTurn, usePauseAndResume, pauseTime, resumeTime, useAutoRelease, autoReleaseTime)
};

// How a single bullet steers. A homing bullet ignores the wave and the turn of its pattern.
struct ZarnSteering {
    bool homing = false;
    Ref<Transform> homingTarget{}; // if empty, the bullet flies straight
    float homingAngleSpeed = 0;    // degrees a second

    bool sinWave = false;
    float sinWaveSpeed = 0;     // radians in 100 frames
    float sinWaveRangeSize = 0; // degrees from side to side
    bool sinWaveInverse = false;
};

// Adds arms that turn round the bullet. Each arm is a row of beads. This component belongs on the same object
// as the ZarnBullet. No bullet uses it yet.
class ZarnTentacleBullet : public Component {
public:
    // The bead in the middle, a child object of the bullet. The arms are made of copies of this bead.
    Need<Object> m_centerBullet;
    int m_numOfTentacles = 3, m_numOfBulletsForOneTentacle = 3;
    float m_distanceBetweenBullets = 0.5f;
    bool m_enableCenterBullet = true;
    ZarnUtil::AXIS m_axisMove = ZarnUtil::AXIS::X_AND_Y;
    float m_rotationSpeed = 90; // degrees a second
    FIELDS(Component, m_centerBullet, m_numOfTentacles, m_numOfBulletsForOneTentacle,
           m_distanceBetweenBullets, m_enableCenterBullet, m_axisMove, m_rotationSpeed)

    void UpdateRotate(float deltaTime);
    void OnCreate() override;

private:
    std::vector<Ref<Object>> beads_; // sorted by arm, and in each arm from the middle outwards
    float angle_ = 0;
};

// Belongs on the beads of a ZarnTentacleBullet. When the collider of a bead touches something, the bullet
// hits it.
class ZarnTentacleBead : public Component {
public:
    FIELDS(Component)
    void OnEnter(Collider& other) override;
};

class ZarnBullet : public BulletBase {
public:
    FIELDS(BulletBase)

    // Launches the bullet. Does nothing if it is already flying.
    void Shot(const ZarnFlight& flight, float angle, ZarnUtil::AXIS axisMove = ZarnUtil::AXIS::X_AND_Y,
              const ZarnSteering& steering = {});

    void OnCreate() override { tentacle_ = Get<ZarnTentacleBullet>(); }
    void Initalize() override;
    void OnFrame() override;

private:
    void Turn(float deltaTime);
    void Accelerate(float deltaTime);
    float AngleTo(const Transform& target) const;

    ZarnFlight flight_;
    ZarnSteering steering_;
    Ref<ZarnTentacleBullet> tentacle_;
    bool shooting_ = false;
    bool inDepth_ = false; // the bullet flies along the x and z axes, not along y
    float depth_ = 0;      // its z coordinate, used only if inDepth_ is set
    float speed_ = 0;
    float angle_ = 0, heading_ = 0; // the bullet's direction, without and with its wave
    float time_ = 0, frames_ = 0;   // seconds and frames since the launch; a pause stops only frames_
};
