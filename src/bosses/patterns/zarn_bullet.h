#pragma once
// The bullet of a pattern. It steers itself, by the patterns' clock. Angles are degrees: 0 is up, 90 is left.
#include "bosses/patterns/zarn_timer.h"
#include "combat/bullets/bullet_base.h"

// How all bullets of one pattern fly.
struct ZarnFlight {
    int numberBullet = 10; // of the whole pattern
    float bulletSpeed = 2, accelerationSpeed = 0;
    bool useMaxSpeed = false, useMinSpeed = false;
    float maxSpeed = 0, minSpeed = 0;
    float accelerationTurn = 0; // degrees a second, to the left
    bool usePauseAndResume = false;
    float pauseTime = 0, resumeTime = 0; // seconds after the launch: between them a bullet stands still
    bool useAutoRelease = false;
    float autoReleaseTime = 10; // seconds after the launch: then a bullet is gone
    RECORD(numberBullet, bulletSpeed, accelerationSpeed, useMaxSpeed, maxSpeed, useMinSpeed, minSpeed,
           accelerationTurn, usePauseAndResume, pauseTime, resumeTime, useAutoRelease, autoReleaseTime)
};

// How one bullet steers beyond its pattern's steady turn. Homing wins over the wave.
struct ZarnSteering {
    bool homing = false;
    Ref<Transform> homingTarget{}; // none: it flies straight
    float homingAngleSpeed = 0;    // degrees a second

    bool sinWave = false;
    float sinWaveSpeed = 0;     // radians in 100 frames
    float sinWaveRangeSize = 0; // degrees from side to side
    bool sinWaveInverse = false;
};

// Arms of beads that turn round a bullet. It stands beside the ZarnBullet. No bullet has it yet.
class ZarnTentacleBullet : public Component {
public:
    Need<Object> m_centerBullet; // a child, of which each bead is a copy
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
    std::vector<Ref<Object>> beads_; // arm after arm, from the middle outwards
    float angle_ = 0;
};

// On a bead of such an arm, with a collider: what the bead touches, its bullet hits.
class ZarnTentacleBead : public Component {
public:
    FIELDS(Component)
    void OnEnter(Collider& other) override;
};

class ZarnBullet : public BulletBase {
public:
    FIELDS(BulletBase)

    // Ignored while it is in flight.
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
    bool inDepth_ = false; // it flies in the plane X_AND_Z
    float depth_ = 0;      // its z there
    float speed_ = 0;
    float angle_ = 0, heading_ = 0; // without its wave, and with it
    float time_ = 0, frames_ = 0;   // since the launch; the frames of its pause don't count
};
