#pragma once
// How much room letters take, and their pictures at the size that this screen needs.
#include "engine/draw/picture.h"
#include "engine/object/fields.h"

namespace engine {

// One weight of a typeface. Lengths are shares of the text's size.
class Font {
public:
    static Font& At(const std::string& file); // loaded on first use and kept; throws BadData if it is absent

    float Advance(char32_t letter, char32_t next); // the distance to the next letter, with kerning
    bool Has(char32_t letter) const;               // a missing letter is drawn as a box
    float CapHeight() const { return capHeight_; }

    // A letter's picture, and where it lies: in pixels from the letter's origin on its line. `top` counts
    // upwards.
    struct Glyph {
        Picture picture; // empty for a space
        int left = 0, top = 0, width = 0, height = 0;
    };
    // `thicker`: how many pixels are added all around the letter. `shift` moves it to the right, in quarters
    // of a pixel.
    const Glyph& Draw(char32_t letter, float pixels, float thicker, int shift);
    static void ForgetGlyphs(); // call it after the screen's size has changed

private:
    struct Parts;
    explicit Font(const std::string& file);
    Parts& parts_;
    float capHeight_;
};

void Read(const Data& from, Font*& to); // reads the name of the font's file

// The look of a kind of text, such as "title" or "button". assets/fonts/fonts.json lists all of them.
struct TextRole {
    Symbol name;
    Font *font = nullptr, *boldFont = nullptr; // without a `boldFont`, bold letters look like the others
    float size = 40;
    Color color;
    float lineHeight = 1.2f; // as a share of `size`
    // True if the font is too thin. Its letters are then drawn one pixel thicker, or two from size 64 on.
    bool thin = false;
    RECORD(name, font, boldFont, size, color, lineHeight, thin)

    static const TextRole& Find(Symbol name);
};

} // namespace engine
