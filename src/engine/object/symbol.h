#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace engine {

// A string that is stored only once, for names and tags. A Symbol has 4 bytes, and is copied and compared
// like a number.
class Symbol {
public:
    Symbol() = default;
    Symbol(std::string_view text);
    Symbol(const char* text) : Symbol(std::string_view(text)) {}
    Symbol(const std::string& text) : Symbol(std::string_view(text)) {}

    std::string_view Text() const;
    bool Contains(std::string_view part) const { return Text().find(part) != std::string_view::npos; }
    uint32_t Number() const { return id_; }
    friend bool operator==(Symbol, Symbol) = default;

private:
    uint32_t id_ = 0;
};

} // namespace engine

template <> struct std::hash<engine::Symbol> {
    size_t operator()(engine::Symbol s) const { return s.Number(); }
};
