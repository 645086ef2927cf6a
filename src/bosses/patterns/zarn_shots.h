#pragma once
// A shot fires one pattern from its own position, whenever its controller calls it. For a new kind of shot,
// write CanShot and Pattern:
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
    ZarnFlight flight;     // a controller can replace it
    FIELDS(Component, m_bulletPrefab, numberPreload, flight)

    Event<> m_shotFiredCallbackEvents;    // called after each volley
    Event<> m_shotFinishedCallbackEvents; // called at the shot's end, unless the shot is deactivated before

    void PreloadIngame() const;
    void Shot(ZarnShotCtrl& shotCtrl); // ignored while the last pattern still runs
    void FinishedShot();

protected:
    virtual bool CanShot() const = 0; // logs a warning if a needed field isn't set
    virtual Routine Pattern() = 0;
    // Fires a bullet, whose damage is the attack of the controller's boss. Returns false if no bullet was
    // spawned.
    bool ShotBullet(float angle, const ZarnSteering& steering = {}) const;
    void FiredShot() { m_shotFiredCallbackEvents(); }

private:
    Routine ToTheEnd();
    Ref<ZarnShotCtrl> m_shotCtrl;
    RoutineRef pattern_;
};

// Fires one bullet after another, each m_shiftAngle degrees further than the last.
class ZarnSpiralShot : public ZarnBaseShot {
public:
    float m_startAngle = 180, m_shiftAngle = 5, m_betweenDelay = 0.2f;
    FIELDS(ZarnBaseShot, m_startAngle, m_shiftAngle, m_betweenDelay)

private:
    bool CanShot() const override;
    Routine Pattern() override;
};

// Fires one fan after another. The last fan can be smaller: 7 bullets make fans of 3, 3 and 1.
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

// Fires fans that swing from side to side. All shots of this kind swing together, because they use the frame
// count of ZarnTimer.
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
