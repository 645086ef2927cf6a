#pragma once
#include "foundation/singleton.h"
#include "ui/frames/layers.h"

// Popups that open by themselves when the player comes home. Each is asked in turn, the next one when the last has been
// closed, and with it whatever it led to, such as the reward that it gave.
class SpecialTriggerSystem : public SingletonBind<SpecialTriggerSystem> {
public:
    std::vector<Template<Frame>> popups;
    FIELDS(SingletonBind<SpecialTriggerSystem>, popups)

    // The player is at home, the lessons are over, and no pilot wants to be left alone.
    static bool Allowed();
    static inline bool quiet = false;

    // Each action runs once, when the last popup has been closed and no other is open.
    void AddOnEnd(Action<> action) { endAction.Add(action); }

    void OnAwake() override;

private:
    void Begin();
    Routine OpenInTurn();
    Event<> endAction;
};
