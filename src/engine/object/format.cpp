/*
 * Turns numbers into text and puts them into patterns such as "{0}" or "{1:D3}". A number is the
 * index of a value, and the digits after ":D" are the least length for whole numbers.
 */
#include "engine/object/format.h"
#include <charconv>
#include <cstdio>

namespace engine {

Shown::Shown(double number) {
    char digits[40];
    std::snprintf(digits, sizeof digits, "%.7g", number);
    text = digits;
}

std::string Shown::WithDigits(size_t least) const {
    size_t sign = text.starts_with('-'), digits = text.size() - sign;
    std::string padded = text;
    // The zeros go after the sign: "-5" with three digits becomes "-005". Longer numbers aren't
    // cut.
    if (whole && digits < least)
        padded.insert(sign, least - digits, '0');
    return padded;
}

// Text that is no placeholder is copied as it is.
std::string FormatList(std::string_view pattern, const Shown* values, size_t count) {
    std::string out;
    for (const char *at = pattern.data(), *end = at + pattern.size(); at < end;) {
        // from_chars leaves `which` at `count` if it finds no number, so "{x}" fails the check
        // below just like an index that is too large.
        size_t which = count, digits = 0;
        const char* next = at;
        if (*at == '{') {
            next = std::from_chars(at + 1, end, which).ptr;
            if (std::string_view(next, end).starts_with(":D"))
                next = std::from_chars(next + 2, end, digits).ptr;
        }
        if (which < count && next < end && *next == '}') {
            out += values[which].WithDigits(digits);
            at = next + 1;
        } else {
            out += *at++;
        }
    }
    return out;
}

} // namespace engine
