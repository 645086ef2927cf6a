#pragma once
#include <string>

namespace engine {

// Opens the address in the system's browser. Without a window it is only logged.
void OpenPage(const std::string& address);

} // namespace engine
