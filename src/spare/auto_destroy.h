#pragma once
// Nothing in the game uses this file yet, because objects that exist only for a moment use
// object.After(seconds, ...) or a countdown.
#include "foundation/countdowner.h"
#include "foundation/prelude.h"

// Counts down an object's lifetime, in game time.
class Lifetime : public Component {
public:
    float timeLife = 1;
    // If false, the countdown only begins after the object has been switched off and on again.
    bool activeOnEnable = true;
    FIELDS(Component, timeLife, activeOnEnable)

    void OnEnable() override;
    void OnDisable() override { Restart(); }
    void OnFrame() override;

protected:
    void Restart() { countdowner_.StartCountdown(timeLife); }
    virtual void Expire() = 0;

private:
    Countdowner countdowner_;
};

// Removes its object when the lifetime is over.
class AutoDestroy : public Lifetime {
public:
    enum HideType : uint8_t { Destroy, Disable, Pool };
    HideType hideType = Destroy;
    FIELDS(Lifetime, hideType)

    void StartAutoDestroy(float seconds, HideType how);

private:
    void Expire() override;
};
