#pragma once
// A rich text broken into lines: where each letter stands, how large and in which colour.
#include "engine/ui/font.h"

namespace engine {

class Paragraph {
public:
    struct Style {
        Symbol role;
        float size = 0; // 0: the usual size of its role, such as "title" or "button"
        float lineSpacing = 1;
        bool wrap = false, shrink = false, rich = true;
        Vec2 room; // with `wrap`, lines end at its width; with `shrink`, letters shrink until the text fits
        friend bool operator==(const Style&, const Style&) = default;
    };
    struct Letter {
        char32_t code;
        float x = 0; // the distance from the line's start
        float size;
        Color tint;
        bool bold;
    };
    struct Line {
        size_t first, end; // the first letter, and the one after the last
        float width, height;
        float size; // the size of its largest letter
    };

    // Breaks the text into lines. Does nothing if text and style are the same as before.
    void Shape(std::string_view text, const Style& style);

    const TextRole& Role() const { return *role_; }
    const std::vector<Letter>& Letters() const { return letters_; }
    const std::vector<Line>& Lines() const { return lines_; }
    Vec2 Size() const { return size_; }
    Font& FontOf(const Letter& letter) const { return *fonts_[letter.bold]; }
    // The text without the letters that the role's font lacks.
    static std::string Drawable(std::string_view text, Symbol role);
    std::string Plain() const; // without tags

private:
    struct Look {
        char tag; // the first letter of the tag that began this look: b, s or c
        float size;
        Color tint;
        bool bold;
    };
    void Read(float scale);
    size_t ReadTag(size_t at, float scale);
    void Break();

    std::string text_;
    Style style_;
    const TextRole* role_ = nullptr;
    Font* fonts_[2];          // plain and bold
    std::vector<Look> looks_; // the looks that the open tags have set, the innermost last
    std::vector<Letter> letters_;
    std::vector<Line> lines_;
    Vec2 size_;
};

} // namespace engine
