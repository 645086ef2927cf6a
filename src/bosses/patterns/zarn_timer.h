#pragma once
// The clock of all bullet patterns: their controllers, shots and bullets. Pausing it freezes them and nothing else.
#include "foundation/singleton.h"

struct ZarnUtil {
    // The plane that bullets fly in. X_AND_Z lies edge-on to the screen: of a flight there, only x shows.
    enum class AXIS { X_AND_Y, X_AND_Z };
    // The first is the game's time. The others go on while the game is slowed or paused: one frame, 1/60 s.
    enum class TIME { DELTA_TIME, UNSCALED_DELTA_TIME, FIXED_DELTA_TIME };
};

class ZarnTimer : public SingletonBind<ZarnTimer> {
public:
    ZarnUtil::TIME m_deltaTimeType = ZarnUtil::TIME::DELTA_TIME;
    FIELDS(SingletonBind<ZarnTimer>, m_deltaTimeType)

    static ZarnTimer& instance(); // the scene's own, or a new one that goes with the scene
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
