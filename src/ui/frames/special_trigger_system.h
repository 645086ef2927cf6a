#pragma once
#include "foundation/singleton.h"
#include "ui/frames/layers.h"

// Popups that open by themselves when the player comes home. Each is asked in turn whether it wants to open.
// The next one is asked when no popup is open any more, not even the reward that the last one gave.
class SpecialTriggerSystem : public SingletonBind<SpecialTriggerSystem> {
public:
    std::vector<Template<Frame>> popups;
    FIELDS(SingletonBind<SpecialTriggerSystem>, popups)

    // True if the player is at home, the lessons are over, and no pilot script has switched these popups off.
    static bool Allowed();
    static inline bool quiet = false;

    // `action` runs once, when the last of these popups has been closed and no other is open.
    void AddOnEnd(Action<> action) { endAction_.Add(action); }

    void OnAwake() override;

private:
    void Begin();
    Routine OpenInTurn();
    Event<> endAction_;
};
