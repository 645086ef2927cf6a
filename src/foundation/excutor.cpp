#include "foundation/excutor.h"
#include <deque>
#include <mutex>
#include <optional>

COMPONENT(Excutor);

struct Task {
    std::function<void()> run;
    float delay;
    bool ignoreTimeScale;
};
static std::mutex lock;
static auto& tasks = *new std::deque<Task>; // never destroyed: a thread may use it while the program ends

void Excutor::Schedule(std::function<void()> task, float delayTime, bool ignoreTimeScale) {
    if (!task)
        return;
    std::lock_guard guard(lock);
    tasks.push_back({std::move(task), delayTime, ignoreTimeScale});
}

void Excutor::ScheduleRoutine(std::function<Routine()> make) {
    if (make)
        Schedule([make] { Instance()->StartRoutine(make()); });
}

static std::optional<Task> TakeTask() {
    std::lock_guard guard(lock);
    if (tasks.empty())
        return {};
    Task first = std::move(tasks.front());
    tasks.pop_front();
    return first;
}

// If a task throws an exception, the tasks behind it wait for the next frame.
void Excutor::OnFrame() {
    while (std::optional<Task> task = TakeTask())
        if (task->delay <= 0)
            task->run();
        else if (task->ignoreTimeScale)
            AfterReal(task->delay, task->run);
        else
            After(task->delay, task->run);
}
