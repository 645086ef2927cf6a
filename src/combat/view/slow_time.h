#pragma once
#include "foundation/singleton.h"

// Slow motion for a dramatic moment.
class SlowTime : public SingletonBind<SlowTime> {
public:
    FIELDS(SingletonBind<SlowTime>)

    // The game runs at `scale` for `seconds` of real time, not counting pauses. Does nothing in a scene
    // without a SlowTime component.
    static void Start(float scale, float seconds);

private:
    Routine Pass(float scale, float seconds);
};
