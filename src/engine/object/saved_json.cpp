#include "engine/object/saved_json.h"
#include <nlohmann/json.hpp>

namespace engine {

using Json = nlohmann::ordered_json;

Json ParseSaved(std::string_view text) {
    // A file with more nested brackets counts as damaged, because copying a very deep tree would crash the
    // program.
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
