/*
 * Fires long bullet patterns for a boss and steers the bullets in flight. Steps copies the phase's
 * row, charges and starts GoOn, which repeats the subclass's Pattern with pauses. Each Launch
 * hands that row to a bullet, which keeps its own copy.
 */
#include "bosses/bullet_pattern.h"

COMPONENT(PatternBullet);
COMPONENT(SpiralPattern);
COMPONENT(NwayPattern);

// ---- one bullet -------------------------------------------------------------------------------------------

void PatternBullet::Launch(const PatternRow& row, Vec2 way) {
    flight_ = row;
    time_ = 0;
    Shoot(row.bulletSpeed, way, row.accelerationSpeed, row.minSpeed);
}

void PatternBullet::OnStep() {
    float step = Clock::kStep * Clock::scale;
    time_ += step;
    if (time_ >= flight_.autoReleaseTime)
        return Destroy();
    // time_ has already grown, so a pause uses up part of autoReleaseTime. The default 0 and 0
    // give no pause.
    if (time_ >= flight_.pauseTime && time_ < flight_.resumeTime)
        return;
    if (flight_.accelerationTurn) {
        transform.SetRotation(transform.Rotation() + flight_.accelerationTurn * step);
        direction = transform.Up();
    }
    FrontBullet::OnStep();
    speed = std::min(speed, flight_.maxSpeed);
}

// ---- all of them ------------------------------------------------------------------------------------------

void BulletPattern::StartAttack() { attack->StopRoutines(); } // the last pattern

Routine BulletPattern::Steps() {
    row = Row();
    wheel->spin = wheelSpin;
    co_await Charge();
    // Runs on the attack, not on this skill, so it outlives Steps until StartAttack calls
    // StopRoutines.
    attack->StartRoutine(GoOn());
    co_await Seconds(duration - delayAttack);
}

Routine BulletPattern::GoOn() {
    for (;;) {
        co_await Pattern();
        co_await Seconds(afterDelay);
    }
}

void BulletPattern::Launch(float angle) const {
    Vec2 way = DirectionOf(firePoint->Rotation() + angle);
    if (Ref<PatternBullet> shot =
            FireFrom(firePoint->Position() + way * radius, RoundedUp(row.damagePercent)))
        shot->Launch(row, way);
}

Routine SpiralPattern::Pattern() {
    for (int i = 0; i < row.numberBullet; ++i) {
        Launch(shiftAngle * float(i));
        co_await Seconds(betweenDelay);
    }
}

Routine NwayPattern::Pattern() {
    float time = 0;
    // wayNum must be above 0, or left would never run out. 62 bullets in lines of 5 make 12 full
    // lines and a last one of 2, cut by take(left).
    for (int left = row.numberBullet; left > 0; left -= wayNum) {
        Strike();
        // With a waveRangeSize of 40 and a waveTime of 2, the middle is 0 at first, 20 at 0.5
        // seconds and -20 at 1.5.
        float middle = waveRangeSize / 2 * std::sin(2 * kPi * time / waveTime);
        for (float way : Ways(middle, wayNum, betweenAngle) | std::views::take(left))
            Launch(way);
        co_await Seconds(nextLineDelay);
        time += nextLineDelay;
    }
}
