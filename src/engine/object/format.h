#pragma once
// Format("{0} of {1:D2}", 3, 7) is "3 of 07". Floats show at most 7 significant digits and no trailing zeros.
#include <string>
#include <string_view>

namespace engine {

struct Shown {
    std::string text;
    bool whole = false;

    Shown(std::string_view text) : text(text) {}
    Shown(const std::string& text) : text(text) {}
    Shown(const char* text) : text(text) {}
    Shown(double number);
    template <class N>
    requires std::is_integral_v<N> Shown(N number) : text(std::to_string(number)), whole(true) {}

    std::string WithDigits(size_t least) const; // puts zeros before a whole number
};

std::string FormatList(std::string_view pattern, const Shown* values, size_t count);
template <class... V> std::string Format(std::string_view pattern, const V&... values) {
    const Shown shown[] = {Shown(values)..., Shown("")};
    return FormatList(pattern, shown, sizeof...(V));
}

} // namespace engine
