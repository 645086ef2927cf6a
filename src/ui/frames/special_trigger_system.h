#pragma once
#include "foundation/singleton.h"
#include "ui/frames/layers.h"

// Opens popups when the player comes home. Each popup in the list decides whether it opens. The next popup
// has to wait until all popups are closed.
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
