/*
 * Fires the patterns: spirals and fans. Shot starts ToTheEnd, which runs the Pattern of the
 * subclass and then reports the end through FinishedShot. Each Pattern works out angles and hands
 * them to ShotBullet, which spawns the bullet, lets the controller set its damage and launches it.
 */
#include "bosses/patterns/zarn_shots.h"
#include "bosses/patterns/zarn_shot_ctrl.h"
#include "combat/game_loader.h"
#include "enemies/skills/shapes.h"

COMPONENT(ZarnSpiralShot);
COMPONENT(ZarnNwayShot);
COMPONENT(ZarnWavingNwayShot);

void ZarnBaseShot::PreloadIngame() const {
    if (m_bulletPrefab)
        m_bulletPrefab->PreloadIngame();
    RegisterPool(m_bulletPrefab, numberPreload);
}

void ZarnBaseShot::Shot(ZarnShotCtrl& shotCtrl) {
    m_shotCtrl = &shotCtrl;
    if (CanShot() && !pattern_.Running())
        pattern_ = StartRoutine(ToTheEnd());
}

Routine ZarnBaseShot::ToTheEnd() {
    // The first bullet of a pattern has no wait of its own, so without this loop it would be fired
    // while the clock stands still.
    while (ZarnTimer::instance().deltaTime() == 0)
        co_await NextFrame();
    co_await Pattern();
    FinishedShot();
}

void ZarnBaseShot::FinishedShot() {
    // The controller also calls this to cut a pattern short. Stopping comes before the event, so
    // that a listener can call Shot again.
    pattern_.Stop();
    m_shotFinishedCallbackEvents();
}

bool ZarnBaseShot::ShotBullet(float angle, const ZarnSteering& steering) const {
    if (!m_bulletPrefab)
        LogWarning("Cannot shot because no bullet template is set.");
    Ref<ZarnBullet> bullet =
        GameLoader::Instance()->SpawnBullet<ZarnBullet>(m_bulletPrefab, transform.Position());
    if (!bullet)
        return false;
    m_shotCtrl->ChangingBullet(*bullet);
    bullet->Shot(flight, m_shotCtrl->BaseAngle() + angle, m_shotCtrl->m_axisMove, steering);
    return true;
}

// ---- the spiral -------------------------------------------------------------------------------------------

bool ZarnSpiralShot::CanShot() const {
    if (flight.numberBullet > 0 && flight.bulletSpeed > 0)
        return true;
    LogWarning("Cannot shot because BulletNum or BulletSpeed is not set.");
    return false;
}

Routine ZarnSpiralShot::Pattern() {
    for (int i = 0; i < flight.numberBullet; ++i) {
        // Waiting before each bullet but the first leaves no idle time at the end: by default, 10
        // bullets go from 180 to 225 degrees in 1.8 seconds.
        if (i > 0)
            co_await ZarnTimer::Wait(m_betweenDelay);
        if (!ShotBullet(m_startAngle + m_shiftAngle * float(i)))
            break;
        FiredShot();
    }
}

// ---- the fans ---------------------------------------------------------------------------------------------

bool ZarnFanShot::CanShot() const {
    // With an m_wayNum of 0, the count in Pattern would never grow and its loop never end.
    if (flight.numberBullet > 0 && flight.bulletSpeed > 0 && m_wayNum > 0)
        return true;
    LogWarning("Cannot shot because BulletNum or BulletSpeed or WayNum is not set.");
    return false;
}

Routine ZarnFanShot::Pattern() {
    for (int fired = 0; fired < flight.numberBullet; fired += m_wayNum) {
        if (fired > 0)
            co_await ZarnTimer::Wait(m_nextLineDelay);
        // With 12 bullets and 5 ways, `left` is 12, 7 and 2. The last fan keeps the angles of a
        // full one and uses only the first two.
        int left = flight.numberBullet - fired;
        for (float angle : Ways(CenterAngle(), m_wayNum, m_betweenAngle) | std::views::take(left))
            if (!ShotBullet(angle))
                break;
        FiredShot();
    }
}

float ZarnWavingNwayShot::CenterAngle() const {
    // By default the centre swings between 160 and 200 degrees. It is read once for each fan, so a
    // fan keeps its shape.
    return m_waveCenterAngle +
           m_waveRangeSize / 2 * std::sin(ZarnTimer::instance().totalFrameCount() * m_waveSpeed / 100);
}
