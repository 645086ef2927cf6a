#pragma once
#include "foundation/singleton.h"

// A task queue. Any thread can schedule a task; the main thread runs it in OnFrame. A task that schedules
// itself again needs a delay, because otherwise the frame never ends.
class Excutor : public SingletonFreeAlive<Excutor> {
public:
    FIELDS(SingletonFreeAlive<Excutor>)

    // Any thread may call these functions, also before the instance exists.
    static void Schedule(std::function<void()> task, float delayTime = 0, bool ignoreTimeScale = true);
    template <class T> static void Schedule(std::function<void(T)> task, T value, float delayTime = 0,
                                            bool ignoreTimeScale = true) {
        if (task)
            Schedule([task, value] { task(value); }, delayTime, ignoreTimeScale);
    }
    // Starts the routine that `make` returns. `make` is called on the main thread. The routine survives scene
    // changes.
    static void ScheduleRoutine(std::function<Routine()> make);

    void OnFrame() override;
};
