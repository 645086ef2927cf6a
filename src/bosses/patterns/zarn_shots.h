#pragma once
// A shot fires one pattern from where it hangs, when its controller says so. A new kind tells in which order its
// bullets leave:
//
//     Routine Pattern() override {
//         for (int i = 0; i < flight.numberBullet; ++i) {
//             ShotBullet(76 * float(i));
//             FiredShot();
//             co_await ZarnTimer::Wait(0.05f);
//         }
//     }
#include "bosses/patterns/zarn_bullet.h"

class ZarnShotCtrl;

class ZarnBaseShot : public Component {
public:
    Template<ZarnBullet> m_bulletPrefab;
    int numberPreload = 0; // bullets made before the run
    ZarnFlight flight;     // a controller may put another one in its place
    FIELDS(Component, m_bulletPrefab, numberPreload, flight)

    Event<> m_shotFiredCallbackEvents;    // after each volley
    Event<> m_shotFinishedCallbackEvents; // not when it is switched off before its end

    void PreloadIngame() const;
    void Shot(ZarnShotCtrl& shotCtrl); // ignored while the last pattern still runs
    void FinishedShot();

protected:
    virtual bool CanShot() const = 0; // warns of what is not set
    virtual Routine Pattern() = 0;
    // The bullet deals the attack of the controller's boss. False when none came.
    bool ShotBullet(float angle, const ZarnSteering& steering = {}) const;
    void FiredShot() { m_shotFiredCallbackEvents(); }

private:
    Routine ToTheEnd();
    Ref<ZarnShotCtrl> m_shotCtrl;
    RoutineRef pattern_;
};

// One bullet after another, each further round.
class ZarnSpiralShot : public ZarnBaseShot {
public:
    float m_startAngle = 180, m_shiftAngle = 5, m_betweenDelay = 0.2f;
    FIELDS(ZarnBaseShot, m_startAngle, m_shiftAngle, m_betweenDelay)

private:
    bool CanShot() const override;
    Routine Pattern() override;
};

// Fan after fan; the last one has the bullets that are left.
class ZarnFanShot : public ZarnBaseShot {
public:
    int m_wayNum = 5;
    float m_betweenAngle = 10, m_nextLineDelay = 0.1f;
    FIELDS(ZarnBaseShot, m_wayNum, m_betweenAngle, m_nextLineDelay)

private:
    virtual float CenterAngle() const = 0;
    bool CanShot() const override;
    Routine Pattern() override;
};

class ZarnNwayShot : public ZarnFanShot {
public:
    float m_centerAngle = 180;
    FIELDS(ZarnFanShot, m_centerAngle)

private:
    float CenterAngle() const override { return m_centerAngle; }
};

// Its fans sway by the clock's frame count, so all such shots sway in step.
class ZarnWavingNwayShot : public ZarnFanShot {
public:
    ZarnWavingNwayShot() { m_betweenAngle = 5; }
    float m_waveCenterAngle = 180;
    float m_waveRangeSize = 40; // degrees from side to side
    float m_waveSpeed = 5;      // radians in 100 frames
    FIELDS(ZarnFanShot, m_waveCenterAngle, m_waveRangeSize, m_waveSpeed)

private:
    float CenterAngle() const override;
};
