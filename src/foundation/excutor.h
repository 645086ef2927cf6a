#pragma once
#include "singleton.h"

// Brings work from other threads to the game's own, where it runs in the next frame.
class Excutor : public SingletonFreeAlive<Excutor> {
public:
    FIELDS(SingletonFreeAlive<Excutor>)

    // From any thread, also before there is an instance.
    static void Schedule(std::function<void()> task, float delayTime = 0, bool ignoreTimeScale = true);

    void OnFrame() override;
};
