/*
 * Numbers each distinct text by its index in a deque, which the constructor fills and Text()
 * reads.
 */
#include "engine/object/symbol.h"
#include <deque>
#include <string>
#include <unordered_map>

namespace engine {

static std::deque<std::string>& Texts() {
    // Is never destroyed, because other statics hold names.
    static auto& texts = *new std::deque<std::string>(1);
    return texts;
}

Symbol::Symbol(std::string_view text) {
    static auto& numbers = *new std::unordered_map<std::string_view, uint32_t>{{"", 0}};
    auto found = numbers.find(text);
    if (found == numbers.end()) {
        // The map's keys are views of these strings. They stay valid because emplace_back on a
        // deque doesn't move its elements.
        const std::string& kept = Texts().emplace_back(text);
        found = numbers.emplace(kept, uint32_t(Texts().size() - 1)).first;
    }
    id_ = found->second;
}

std::string_view Symbol::Text() const { return Texts()[id_]; }

} // namespace engine
