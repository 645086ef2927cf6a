#pragma once
#include <nlohmann/json_fwd.hpp>
#include <string_view>

namespace engine {

// Parses a file that the game has saved. If that fails, is_discarded() of the result is true.
nlohmann::ordered_json ParseSaved(std::string_view text);

} // namespace engine
