/*
 * Runs a countdown each frame and then destroys, deactivates or recycles the object, depending on
 * hideType.
 */
#include "spare/auto_destroy.h"

COMPONENT(AutoDestroy);

void Lifetime::OnEnable() {
    if (activeOnEnable)
        Restart();
}

void Lifetime::OnFrame() {
    if (!countdowner_.IsCountdowning())
        return;
    countdowner_.Countdowning();
    if (countdowner_.IsTimeOut())
        Expire();
}

void AutoDestroy::StartAutoDestroy(float seconds, HideType how) {
    // Stored in the field, so that later restarts use the new time too.
    timeLife = seconds;
    hideType = how;
    Restart();
}

void AutoDestroy::Expire() {
    switch (hideType) {
    case Destroy:
        return object.Destroy();
    case Disable:
        return object.SetActive(false);
    case Pool:
        return Recycle(object);
    }
}
