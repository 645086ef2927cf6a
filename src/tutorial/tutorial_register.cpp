/*
 * Finds lessons by key and checks what the designer wrote. Check throws BadData at the first
 * mistake. A lesson that passes has at least one step, and each step that waits for a click has
 * its own target or keeps one from an earlier step.
 */
#include "tutorial/tutorial_register.h"

ASSET(TutorialRegister);

std::string_view NameOf(TutorialKey key) {
    // Must stay in the enum's order, because the key is the index.
    static constexpr const char* kNames[] = {"TutorialEquipment", "TutorialIntroduce",    "TutorialOpenChest",
                                             "TutorialPlayGame",  "TutorialPlayInfinity", "None"};
    return kNames[int(key)];
}

TutorialInfor* TutorialRegister::Find(TutorialKey key) {
    auto found = std::ranges::find(Infors, key, &TutorialInfor::Key);
    return found == Infors.end() ? nullptr : &*found;
}

void TutorialRegister::Check() const {
    for (const TutorialInfor& lesson : Infors) {
        if (lesson.DescriptInfor.empty())
            throw BadData(Format("{0} has no steps", NameOf(lesson.Key)));
        // With 3 steps, 2 passes and 3 throws; -1 passes too.
        if (lesson.SaveAtStep >= int(lesson.DescriptInfor.size()))
            throw BadData(
                Format("{0} has no step {1}; its first step is 0", NameOf(lesson.Key), lesson.SaveAtStep));
        // A kept target counts until a step of type None drops it: NeedTarget, None, then
        // KeepOldTarget with a click is rejected.
        bool hasTarget = false;
        for (const TutorialDescriptInfor& step : lesson.DescriptInfor) {
            if (step.TargetType != TutorialTargetType::KeepOldTarget)
                hasTarget = step.TargetType == TutorialTargetType::NeedTarget;
            if (step.DescriptType == DescriptType::ClickTarget && !hasTarget)
                throw BadData(
                    Format("a step of {0} waits for a click, but has no target", NameOf(lesson.Key)));
        }
    }
}
