#pragma once
#include "foundation/singleton.h"
#include "layers.h"

// Popups that open by themselves when the player comes home: each is asked in turn, the next one when the
// last has been closed.
class SpecialTriggerSystem : public SingletonBind<SpecialTriggerSystem> {
public:
    std::vector<Template<Frame>> popups;
    FIELDS(SingletonBind<SpecialTriggerSystem>, popups)

    // The player is at home, the lessons are over, and no pilot wants to be left alone.
    static bool Allowed();
    static inline bool quiet = false;

    // Each action runs once, when the last popup has been closed.
    void AddOnEnd(Action<> action) { endAction.Add(action); }

    void OnAwake() override;

private:
    void Begin();
    void Check();
    size_t next = 0;
    Event<> endAction;
};

// What a frame's SpecialTrigger does.
template <class T> void OpenItself(bool now, Action<> onCompleted) {
    if (now)
        PopupHUD::Instance()->Show<T>()->onOneShotHide = std::move(onCompleted);
    else
        onCompleted();
}
