#include "format.h"
#include <charconv>
#include <cstdio>

namespace engine {

Shown::Shown(float number) : Shown(double(number)) {}
Shown::Shown(double number) {
    char digits[40];
    std::snprintf(digits, sizeof digits, "%.7g", number);
    text = digits;
}

// A value's number, and behind a colon how many digits it has at least ("D2") or behind the point ("F1").
std::string FormatList(std::string_view pattern, const Shown* values, size_t count) {
    std::string out;
    for (size_t i = 0; i < pattern.size(); ++i) {
        size_t end = pattern[i] == '{' ? pattern.find('}', i) : std::string_view::npos;
        size_t which = count;
        const char* rest = nullptr;
        if (end != std::string_view::npos)
            rest = std::from_chars(&pattern[i + 1], &pattern[end], which).ptr;
        if (which >= count) { // not a place for a value: stands as it is
            out += pattern[i];
            continue;
        }
        const Shown& value = values[which];
        std::string text = value.text;
        if (rest[0] == ':' && &pattern[end] - rest > 2) {
            int digits = std::atoi(rest + 2);
            if (rest[1] == 'D' && value.whole) {
                char padded[40];
                std::snprintf(padded, sizeof padded, "%0*lld", digits + (value.number < 0), value.number);
                text = padded;
            } else if (rest[1] == 'F') {
                char fixed[60];
                std::snprintf(fixed, sizeof fixed, "%.*f", digits, std::atof(text.c_str()));
                text = fixed;
            }
        }
        out += text;
        i = end;
    }
    return out;
}

} // namespace engine
