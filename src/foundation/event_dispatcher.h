#pragma once
// The event bus: one subsystem sends an event and others listen, without knowing each other.
//
//     EventDispatcher::AddListener<EventKey::OnShipChange>(this, &PlayerStatManager::LoadShipData);
//     EventDispatcher::Dispatch(EventKey::OnShipChange{ship.id});
//
// An event is identified by the type of its record, or by a number, which data files can also use.
// engine/object/action.h explains in which order listeners are called and when a subscription ends.
#include "foundation/event_key.h"

class EventDispatcher {
public:
    template <class E>
    requires std::is_class_v<E>
    static void Dispatch(const E& event = {}) { listeners<E>(event); }
    // The listener `heard` takes the event's record, or no argument.
    template <class E, class T, class F> static void AddListener(T* owner, F heard) {
        listeners<E>.Add(owner, heard);
    }
    template <class E, class T, class F> static void RemoveListener(T* owner, F heard) {
        listeners<E>.Remove(owner, heard);
    }

    static void Dispatch(int key, const StatValueParam& value = {}) { Listeners(key)({value, 0}); }
    static void Dispatch(int key, int amount) { Listeners(key)({{}, amount}); }
    template <class T, class F> static void AddListener(int key, T* owner, F heard) {
        Listeners(key).Add(owner, heard);
    }
    template <class T, class F> static void RemoveListener(int key, T* owner, F heard) {
        Listeners(key).Remove(owner, heard);
    }

private:
    template <class E> static inline Event<const E&> listeners;
    static Event<const NumberedEventParam&>& Listeners(int key);
};
