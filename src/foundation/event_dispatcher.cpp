#include "foundation/event_dispatcher.h"
#include <unordered_map>

Event<const NumberedEventParam&>& EventDispatcher::Listeners(int key) {
    static auto& all = *new std::unordered_map<int, Event<const NumberedEventParam&>>;
    return all[key]; // the reference stays valid when a listener adds another key
}
