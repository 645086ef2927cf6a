/*
 * Works through a list of shots as a routine on the patterns' clock. OnStart, OnEnable or a caller
 * starts it through StartShotRoutine, which first asks Refusal whether the list can run. Shots
 * then fires the entries and waits after each. A fired shot runs its own routine, and comes back
 * to the controller for the base angle and the damage of its bullets.
 */
#include "bosses/patterns/zarn_shot_ctrl.h"
#include "bosses/boss_attack.h"
#include <numeric>

COMPONENT(ZarnShotCtrl);
COMPONENT(FixedShotCtrl);

void ZarnShotCtrl::PreloadIngame() const {
    for (const ShotInfo& entry : m_shotList)
        if (entry.m_shotObj)
            entry.m_shotObj->PreloadIngame();
}

void ZarnShotCtrl::OnStart() {
    if (m_startOnAwake)
        StartShotRoutine(m_startOnAwakeDelay);
}

void ZarnShotCtrl::OnEnable() {
    if (m_startOnEnable)
        StartShotRoutine(m_startOnEnableDelay);
}

void ZarnShotCtrl::StartShotRoutine(float startDelay) {
    if (std::string_view why = Refusal(); !why.empty())
        return LogWarning(why);
    routine_ = StartRoutine(Shots(startDelay));
}

std::string_view ZarnShotCtrl::Refusal() const {
    // The delays are checked through EntryAt, so a FixedShotCtrl is judged by the one entry it
    // really fires.
    auto turns = std::views::iota(size_t(0), m_shotList.size());
    if (m_shotList.empty())
        return "Cannot shot because ShotList is null or empty.";
    if (std::ranges::none_of(m_shotList, [](const ShotInfo& entry) { return bool(entry.m_shotObj); }))
        return "Cannot shot because all ShotObj of ShotList is not set.";
    // A loop without any delay would hang the game.
    if (m_loop && std::ranges::none_of(turns, [&](size_t turn) { return EntryAt(turn).m_afterDelay > 0; }))
        return "Cannot shot because loop is true and all AfterDelay of ShotList is zero.";
    return shooting() ? "Already shooting." : "";
}

Routine ZarnShotCtrl::Shots(float startDelay) {
    co_await NextFrame();
    co_await ZarnTimer::Wait(startDelay);
    // Made once for the whole run, so m_shotList must not shrink while the routine runs. A shuffle
    // only reorders the indexes: each still comes once in a pass.
    std::vector<size_t> turns(m_shotList.size());
    std::iota(turns.begin(), turns.end(), 0);
    do {
        if (m_atRandom)
            std::ranges::shuffle(turns, Random::Generator());
        for (size_t turn : turns) {
            const ShotInfo& entry = EntryAt(turn);
            if (entry.m_shotObj)
                Fire(*entry.m_shotObj);
            // Fire doesn't wait for the pattern to end. If the same shot comes up again while its
            // pattern still runs, that turn fires nothing new.
            co_await ZarnTimer::Wait(entry.m_afterDelay);
        }
    } while (m_loop);
    StopShotRoutine(); // must come before the event, because a listener may call StartShotRoutine
    m_shotRoutineFinishedCallbackEvents();
}

void ZarnShotCtrl::StopShotRoutineAndPlayingShot() {
    StopShotRoutine();
    for (const ShotInfo& entry : m_shotList)
        if (entry.m_shotObj)
            entry.m_shotObj->FinishedShot();
}

// Returns 0 for the plane X_AND_Z, because objects turn only in the screen's plane.
float ZarnShotCtrl::BaseAngle() const {
    return m_inheritAngle && m_axisMove == ZarnUtil::AXIS::X_AND_Y ? transform.Rotation() : 0;
}

void ZarnShotCtrl::ChangingBullet(BulletBase& bullet) const {
    Ref<ObjectBase> boss = bossAttack ? bossAttack->objectBase : nullptr;
    // The attack is read for each bullet as it is fired, so a later change of the stat counts only
    // for later bullets.
    bullet.SetHitInfor(boss ? boss->objectStat->atk.Value() : 0, nullptr, boss);
}

void FixedShotCtrl::Check() const {
    if (attackIndex < 0 || size_t(attackIndex) >= m_shotList.size())
        throw BadData("attackIndex names no entry of m_shotList");
}
