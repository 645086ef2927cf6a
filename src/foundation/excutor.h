#pragma once
#include "foundation/singleton.h"

// A task queue: what any thread schedules runs on the main thread, in the next frame.
class Excutor : public SingletonFreeAlive<Excutor> {
public:
    FIELDS(SingletonFreeAlive<Excutor>)

    // Any thread may call these, also before the instance exists.
    static void Schedule(std::function<void()> task, float delayTime = 0, bool ignoreTimeScale = true);
    template <class T> static void Schedule(std::function<void(T)> task, T value, float delayTime = 0,
                                            bool ignoreTimeScale = true) {
        if (task)
            Schedule([task, value] { task(value); }, delayTime, ignoreTimeScale);
    }
    // Starts the routine that `make` returns; it outlives scenes. Routines can only be made on the main thread.
    static void ScheduleRoutine(std::function<Routine()> make);

    void OnFrame() override;
};
