#pragma once
#include "foundation/singleton.h"
#include "ui/frames/layers.h"

// Popups that open by themselves when the player comes home. Each is asked in turn whether it wants to open.
// The next one is asked when no popup is open any more, not even the reward that the last one gave.
class SpecialTriggerSystem : public SingletonBind<SpecialTriggerSystem> {
public:
    std::vector<Template<Frame>> popups;
    FIELDS(SingletonBind<SpecialTriggerSystem>, popups)

    // Whether popups may open by themselves: the player is at home, the lessons are over, and no pilot script
    // has forbidden it.
    static bool Allowed();
    static inline bool quiet = false;

    // `action` runs once, when the player has closed all popups that opened by themselves.
    void AddOnEnd(Action<> action) { endAction_.Add(action); }

    void OnAwake() override;

private:
    void Begin();
    Routine OpenInTurn();
    Event<> endAction_;
};
