/*
 * Forwards each call of the chain to the TutorialOverlay that is current at that moment. The only
 * state kept here is the key from GetData, which stays chosen for later ShowTutorial calls.
 */
#include "ui/tutorial_system.h"

TutorialSystem& TutorialSystem::Instance() {
    static TutorialSystem only;
    return only;
}

TutorialSystem& TutorialSystem::SetTimeActiveCanvas(float seconds) {
    TutorialOverlay::Current().SetTimeActiveCanvas(seconds);
    return *this;
}

TutorialSystem& TutorialSystem::InitPointer(const PointerLook& look) {
    TutorialOverlay::Current().InitPointer(look);
    return *this;
}

TutorialSystem& TutorialSystem::GetData(TutorialKey key) {
    chosen_ = key;
    return *this;
}

TutorialSystem& TutorialSystem::AssignTarget(TutorialKey key, int step, const Ref<Object>& target) {
    // An empty target is skipped, and the chain goes on.
    if (target)
        TutorialOverlay::Current().AssignTarget(key, step, *target);
    return *this;
}

TutorialSystem& TutorialSystem::ShowTutorial(Action<> onComplete) {
    TutorialOverlay::Current().ShowTutorial(chosen_, std::move(onComplete));
    return *this;
}
