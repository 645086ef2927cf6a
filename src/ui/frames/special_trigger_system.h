#pragma once
#include "foundation/singleton.h"
#include "frame.h"

// Popups that open by themselves when the player comes home: each is asked in turn, the next one when the
// last has been closed.
class SpecialTriggerSystem : public SingletonBind<SpecialTriggerSystem> {
public:
    std::vector<Template<Frame>> popups;
    FIELDS(SingletonBind<SpecialTriggerSystem>, popups)

    // Once, when the last one has been closed.
    void AddOnEnd(Action<> action) { endAction = std::move(action); }

    void OnAwake() override;

private:
    void Begin();
    void Check();
    size_t next = 0;
    Action<> endAction;
};
