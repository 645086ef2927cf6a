#pragma once
// The clock of all bullet patterns: of their controllers, shots and bullets. Pausing this clock stops only
// the patterns.
#include "foundation/singleton.h"

struct ZarnUtil {
    // The plane in which bullets fly. X_AND_Z is at a right angle to the screen, so the player sees these
    // bullets move only to the left and right.
    enum class AXIS { X_AND_Y, X_AND_Z };
    // DELTA_TIME is the game's time, which can be slowed or paused. The others always advance by 1/60 s a
    // frame.
    enum class TIME { DELTA_TIME, UNSCALED_DELTA_TIME, FIXED_DELTA_TIME };
};

class ZarnTimer : public SingletonBind<ZarnTimer> {
public:
    ZarnUtil::TIME m_deltaTimeType = ZarnUtil::TIME::DELTA_TIME;
    FIELDS(SingletonBind<ZarnTimer>, m_deltaTimeType)

    static ZarnTimer& instance(); // the scene's timer; if the scene has none, it gets one
    static Routine Wait(float seconds);

    void Pause() { m_pausing = true; }
    void Resume() { m_pausing = false; }
    float deltaTime() const;
    float deltaFrameCount() const { return deltaTime() / Clock::kStep; }
    float totalFrameCount() const {
        return float(IsScaled() ? m_totalFrameCount : m_totalFrameCountUnscaled);
    }

    void OnLateFrame() override;

private:
    bool IsScaled() const { return m_deltaTimeType == ZarnUtil::TIME::DELTA_TIME; }
    double m_totalFrameCount = 0, m_totalFrameCountUnscaled = 0;
    bool m_pausing = false;
};
