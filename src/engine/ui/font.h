#pragma once
// Letters: how much room they take, and their pictures at the size of this screen.
#include "engine/draw/picture.h"
#include "engine/object/fields.h"

namespace engine {

// One weight of a typeface. Lengths are shares of the text's size.
class Font {
public:
    static Font& At(const std::string& file); // loaded on first use and kept

    float Advance(char32_t letter, char32_t next); // the distance to the next letter, with kerning
    bool Has(char32_t letter) const;               // a missing letter is drawn as a box
    float CapHeight() const { return capHeight_; }

    // Pixels from where the letter stands on its line; `top` counts up.
    struct Glyph {
        Picture picture; // none: nothing to see
        int left = 0, top = 0, width = 0, height = 0;
    };
    // `thicker`: pixels added all around. `shift`: how far right of a whole pixel it stands, in quarters.
    const Glyph& Draw(char32_t letter, float pixels, float thicker, int shift);
    static void ForgetGlyphs(); // the screen has another size now

private:
    struct Parts;
    explicit Font(const std::string& file);
    Parts& parts_;
    float capHeight_;
};

// A text's role, by name: assets/fonts/fonts.json has them all.
struct TextRole {
    Symbol name;
    std::string font, boldFont; // files
    float size = 40;
    Color color;
    float lineHeight = 1.2f; // share of the size
    bool thin = false;       // drawn a pixel thicker, two from size 64 on
    RECORD(name, font, boldFont, size, color, lineHeight, thin)

    static const TextRole& Find(Symbol name);
};

} // namespace engine
