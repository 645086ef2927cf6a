#pragma once
#include <nlohmann/json_fwd.hpp>
#include <string_view>

namespace engine {

// What the game has kept in a file, which may be damaged in any way: then the answer `is_discarded`.
nlohmann::ordered_json ParseSaved(std::string_view text);

} // namespace engine
