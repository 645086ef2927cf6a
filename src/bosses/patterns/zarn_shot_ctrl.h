#pragma once
// Dense patterns of bullets are made of four things:
//   - a controller (here) goes through a list of shots, with a delay after each;
//   - a shot (zarn_shots.h) fires one pattern;
//   - a bullet (zarn_bullet.h) steers itself;
//   - a clock (zarn_timer.h) gives all of them the time.
//
//     {"ZarnShotCtrl": {"m_shotList": [{"m_shotObj": "#spiral", "m_afterDelay": 2}]},
//      "children": [{"name": "spiral", "ZarnSpiralShot": {"m_bulletPrefab": "bosses/b14-bead"}}]}
//
// Deactivating the controller's object stops the controller and its shots. Fired bullets fly on.
#include "bosses/patterns/zarn_shots.h"

class BossAttack;

class ZarnShotCtrl : public Component {
public:
    struct ShotInfo {
        Ref<ZarnBaseShot> m_shotObj; // if it is empty, the controller only waits
        float m_afterDelay = 0;      // seconds from the start of this shot to the start of the next
        RECORD(m_shotObj, m_afterDelay)
    };
    ZarnUtil::AXIS m_axisMove = ZarnUtil::AXIS::X_AND_Y;
    bool m_inheritAngle = false; // the patterns turn with the controller
    bool m_startOnAwake = true, m_startOnEnable = false;
    float m_startOnAwakeDelay = 1, m_startOnEnableDelay = 1;
    bool m_loop = true;
    bool m_atRandom = false; // fires the entries in random order
    std::vector<ShotInfo> m_shotList;
    Ref<BossAttack> bossAttack; // the bullets' damage is this boss's attack; if empty, it is 0
    FIELDS(Component, m_axisMove, m_inheritAngle, m_startOnAwake, m_startOnAwakeDelay, m_startOnEnable,
           m_startOnEnableDelay, m_loop, m_atRandom, m_shotList, bossAttack)

    Event<> m_shotRoutineFinishedCallbackEvents;

    void PreloadIngame() const;
    bool shooting() const { return routine_.Running(); }
    void StartShotRoutine(float startDelay);
    void StopShotRoutine() { routine_.Stop(); } // stops the list, but not a shot that has begun
    void StopShotRoutineAndPlayingShot();

    // The controller's shots call BaseAngle and ChangingBullet.
    float BaseAngle() const;
    void ChangingBullet(BulletBase& bullet) const;

    void OnStart() override;
    void OnEnable() override;

protected:
    virtual const ShotInfo& EntryAt(size_t turn) const { return m_shotList[turn]; }
    virtual void Fire(ZarnBaseShot& shot) { shot.Shot(*this); }

private:
    std::string_view Refusal() const; // why the list can't start; empty if it can
    Routine Shots(float startDelay);
    RoutineRef routine_;
};

// Fires only the entry with the index `attackIndex`: once for each entry of the list.
class FixedShotCtrl : public ZarnShotCtrl {
public:
    int attackIndex = 0;
    FIELDS(ZarnShotCtrl, attackIndex)

    void Check() const override;

private:
    const ShotInfo& EntryAt(size_t) const override { return m_shotList.at(size_t(attackIndex)); }
};
