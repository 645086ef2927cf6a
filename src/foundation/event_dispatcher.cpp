#include "event_dispatcher.h"
#include <unordered_map>

Event<const StatValueParam&>& EventDispatcher::Listeners(int key) {
    static auto& all = *new std::unordered_map<int, Event<const StatValueParam&>>;
    return all[key]; // stays in its place when others are added during a dispatch
}
