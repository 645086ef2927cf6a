#pragma once
#include "foundation/event_dispatcher.h"

// Shows a fact about the player, and is never stale: it refreshes by that fact's own events, and each time it is
// switched on, since the fact may have changed meanwhile. To hide what it shows, it switches off a child.
class FactView : public Component {
public:
    std::vector<EventKey::Numbered> eventRegisters; // what may change the fact
    FIELDS(Component, eventRegisters)

    void OnCreate() override {
        for (int event : eventRegisters)
            Follow(event);
    }
    void OnEnable() override { Refresh(); }

protected:
    virtual void Refresh() = 0;

    // For events that the code knows, in OnCreate: a number, a record's type, or a data asset's own event.
    void Follow(int event) { EventDispatcher::AddListener(event, this, &FactView::RefreshIfActive); }
    template <class E> void Follow() { EventDispatcher::AddListener<E>(this, &FactView::RefreshIfActive); }
    void Follow(Event<>& event) { event.Add(this, &FactView::RefreshIfActive); }

private:
    void RefreshIfActive() {
        if (object.Active())
            Refresh();
    }
};
