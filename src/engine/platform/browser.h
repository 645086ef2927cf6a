#pragma once
#include <string>

namespace engine {

// In the program that the system has for such an address. Without a window only the log hears of it.
void OpenPage(const std::string& address);

} // namespace engine
