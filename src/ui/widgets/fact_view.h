#pragma once
#include "foundation/event_dispatcher.h"

// Shows a fact about the player that is always up to date: it refreshes at the events of that fact, and each
// time it is switched on. To hide something, it must switch off a child, not itself.
class FactView : public Component {
public:
    std::vector<EventKey::Numbered> eventRegisters; // the events that may change the fact
    FIELDS(Component, eventRegisters)

    void OnCreate() override {
        for (int event : eventRegisters)
            Follow(event);
    }
    void OnEnable() override { Refresh(); }

protected:
    virtual void Refresh() = 0;

    // Call one of these in OnCreate to refresh the view whenever this event is sent.
    void Follow(int event) { EventDispatcher::AddListener(event, this, &FactView::RefreshIfActive); }
    template <class E> void Follow() { EventDispatcher::AddListener<E>(this, &FactView::RefreshIfActive); }
    void Follow(Event<>& event) { event.Add(this, &FactView::RefreshIfActive); }

private:
    void RefreshIfActive() {
        if (object.Active())
            Refresh();
    }
};
