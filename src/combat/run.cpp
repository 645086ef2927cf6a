/*
 * Keeps the pointer to the run in progress, and falls back on a plain Run with the default
 * answers.
 */
#include "combat/run.h"

static Run* current;

Run& Run::Current() {
    static Run none;
    return current ? *current : none;
}
void Run::Enter(Run& run) { current = &run; }
// Ignores a run that another has already replaced, so a late Leave can't clear its successor.
void Run::Leave(Run& run) {
    if (current == &run)
        current = nullptr;
}
