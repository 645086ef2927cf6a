#pragma once
#include <string>
#include <vector>

// What the designers' files say right each by itself but wrong together: a wave whose enemies don't exist would never
// end, a reward without an item would give nothing. A line for each.
std::vector<std::string> CheckGameData();
