#pragma once
#include "foundation/singleton.h"

// Great moments pass slowly.
class SlowTime : public SingletonBind<SlowTime> {
public:
    FIELDS(SingletonBind<SlowTime>)

    // So fast, for so many of the player's seconds. A pause ends it. Does nothing where time never slows.
    static void Start(float scale, float seconds);
    void OnDisable() override { End(); }

private:
    Routine Pass(float scale, float seconds);
    void End();
    float scale_ = 1; // that was set here
};
