/*
 * Flies the bullets of a pattern and turns the arms of beads round them. After Initalize, Shot
 * stores the flight and steering and launches the bullet once. From then on OnFrame ages it, turns
 * it, changes its speed and moves it, in this order. A bead passes its touches up to the bullet it
 * hangs on.
 */
#include "bosses/patterns/zarn_bullet.h"

COMPONENT(ZarnBullet);
COMPONENT(ZarnTentacleBullet);
COMPONENT(ZarnTentacleBead);

void ZarnBullet::Initalize() {
    BulletBase::Initalize();
    shooting_ = false;
}

void ZarnBullet::Shot(const ZarnFlight& flight, float angle, ZarnUtil::AXIS axisMove,
                      const ZarnSteering& steering) {
    if (shooting_)
        return;
    shooting_ = true;
    flight_ = flight;
    steering_ = steering;
    inDepth_ = axisMove == ZarnUtil::AXIS::X_AND_Z;
    speed_ = flight.bulletSpeed;
    angle_ = heading_ = angle;
    depth_ = time_ = frames_ = 0;
    transform.SetRotation(inDepth_ ? 0 : angle);
}

void ZarnBullet::OnFrame() {
    if (!shooting_)
        return;
    float deltaTime = ZarnTimer::instance().deltaTime();
    time_ += deltaTime;
    if (flight_.useAutoRelease && flight_.autoReleaseTime > 0 && time_ >= flight_.autoReleaseTime)
        return Destroy();
    // time_ has already advanced, so the pause ends by itself: with pauseTime 1 and resumeTime 3,
    // the bullet hangs from second 1 to second 3. Its arms stop turning too, but auto-release
    // still works.
    if (flight_.usePauseAndResume && flight_.pauseTime >= 0 && time_ >= flight_.pauseTime &&
        time_ < flight_.resumeTime)
        return;

    Vec2 way = inDepth_ ? DirectionOf(heading_) : transform.Up(); // the direction before this frame's turn
    Turn(deltaTime);
    Accelerate(deltaTime);
    Vec2 step = way * (speed_ * deltaTime);
    if (inDepth_)
        depth_ += std::exchange(step.y, 0);
    else
        transform.SetRotation(heading_);
    transform.Move(step);
    if (tentacle_)
        tentacle_->UpdateRotate(deltaTime);
}

void ZarnBullet::Turn(float deltaTime) {
    if (steering_.homing) {
        if (steering_.homingTarget && steering_.homingAngleSpeed > 0) {
            float most = steering_.homingAngleSpeed * deltaTime;
            // Finds the shorter way round: from heading 350 to a target at 10, the difference of
            // -340 becomes 20. At 90 degrees a second, a frame of 1/60 s turns the bullet by 1.5
            // of these.
            float wanted = std::remainder(AngleTo(*steering_.homingTarget) - heading_, 360.0f);
            heading_ += std::clamp(wanted, -most, most);
        }
        return;
    }
    angle_ += flight_.accelerationTurn * deltaTime;
    if (!steering_.sinWave) {
        heading_ = angle_;
        return;
    }
    if (steering_.sinWaveSpeed > 0 && steering_.sinWaveRangeSize > 0) {
        // angle_ doesn't include the swing, so the wave can't pile up from frame to frame: a range
        // of 40 takes heading_ at most 20 degrees to either side of angle_.
        float swing = steering_.sinWaveRangeSize / 2 * std::sin(steering_.sinWaveSpeed * frames_ / 100);
        heading_ = angle_ + (steering_.sinWaveInverse ? -swing : swing);
    }
    frames_ += deltaTime / Clock::kStep;
}

float ZarnBullet::AngleTo(const Transform& target) const {
    Vec2 way = target.Position() - transform.Position();
    return AngleOf(inDepth_ ? Vec2{way.x, -depth_} : way);
}

// The lower limit comes last, so it wins if the two contradict. Without it, a negative
// acceleration can take the speed below zero, and the bullet flies backwards.
void ZarnBullet::Accelerate(float deltaTime) {
    speed_ += flight_.accelerationSpeed * deltaTime;
    if (flight_.useMaxSpeed)
        speed_ = std::min(speed_, flight_.maxSpeed);
    if (flight_.useMinSpeed)
        speed_ = std::max(speed_, flight_.minSpeed);
}

// ---- tentacles --------------------------------------------------------------------------------------------

void ZarnTentacleBullet::OnCreate() {
    if (m_numOfTentacles <= 1)
        return LogWarning("NumOfTentacles need 2 or more.");
    for (int i = 0; i < m_numOfTentacles * m_numOfBulletsForOneTentacle; ++i)
        beads_.push_back(Copy(*m_centerBullet, &object));
    m_centerBullet->SetActive(m_enableCenterBullet);
    UpdateRotate(0);
}

void ZarnTentacleBullet::UpdateRotate(float deltaTime) {
    angle_ += m_rotationSpeed * deltaTime;
    for (int i = 0; i < int(beads_.size()); ++i) {
        // With 3 arms of 3 beads, index 7 is bead 1 of arm 2: 240 degrees past angle_ and two
        // distances from the middle.
        auto [arm, bead] = std::div(i, m_numOfBulletsForOneTentacle);
        Vec2 place = DirectionOf(angle_ + 360 * float(arm) / float(m_numOfTentacles)) *
                     (m_distanceBetweenBullets * float(bead + 1));
        if (m_axisMove == ZarnUtil::AXIS::X_AND_Z)
            place.y = 0;
        beads_[size_t(i)]->transform.SetLocalPosition(place);
    }
}

// If the bead touches a target of the bullet, the bullet hits it. The field's border isn't a target, so a
// bead can cross it.
void ZarnTentacleBead::OnEnter(Collider& other) {
    Ref<ZarnBullet> bullet = object.GetInParents<ZarnBullet>();
    if (IsTargeted(bullet->targetTypes, other.object.tag))
        bullet->OnEnter(other);
}
