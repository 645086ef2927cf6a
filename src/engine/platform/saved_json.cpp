#include "engine/platform/saved_json.h"
#include <nlohmann/json.hpp>

namespace engine {

using Json = nlohmann::ordered_json;

Json ParseSaved(std::string_view text) {
    // Functions that copy or write a tree call themselves for each level, so a tree that is too deep would
    // crash the program.
    static constexpr int kDeepest = 100;
    bool deep = false;
    const auto fits = [&deep](int depth, Json::parse_event_t, const Json&) {
        deep |= depth > kDeepest;
        return !deep;
    };
    Json read = Json::parse(text, fits, false);
    return deep ? Json(Json::value_t::discarded) : read;
}

} // namespace engine
