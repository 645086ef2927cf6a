/*
 * Measures letters and draws them into pictures. Font::At keeps one Font for each file name, and
 * its constructor opens the file with both HarfBuzz, which picks and measures shapes, and
 * FreeType, which draws them. Advance and Draw both ask Shape for the letter's shape, so a width
 * and a picture belong together, and both store their results in Parts. The maps and Shape's
 * buffer are shared without locks, so calls must not overlap on several threads.
 */
#include "engine/ui/font.h"
#include "engine/object/files.h"
#include "engine/object/log.h"
#include "engine/object/nearest.h"
#include <filesystem>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <hb-ot.h>
#include <unordered_map>

namespace engine {

// Packs a glyph's properties into one number: size in 64ths of a pixel, thickness in eighths, shift in
// quarters.
static uint64_t Key(char32_t letter, float pixels, float thicker, int shift) {
    // The shift has two bits, so it must be 0 to 3, or it would change the thickness. The
    // thickness has ten bits and the size twenty. Size 40, thickness 1 and shift 3 give 2560, 8
    // and 3.
    return uint64_t(letter) << 32 | uint64_t(std::lround(pixels * 64)) << 12 |
           uint64_t(std::lround(thicker * 8)) << 2 | uint64_t(shift);
}

struct Font::Parts {
    FT_Face face = nullptr;
    FT_Stroker stroker = nullptr;
    hb_font_t* shapes = nullptr;                  // chooses the shapes of letters
    float unit = 1;                               // the font file's unit, as a share of the text's size
    // Shares of the text's size, so one entry serves all sizes.
    std::unordered_map<uint64_t, float> advances; // for each pair of letters
    std::unordered_map<uint64_t, Glyph> glyphs;
};

// Fonts are never deleted, so pointers to them, as in TextRole, stay valid.
static auto& fonts = *new std::unordered_map<std::string, Font*>;

static std::string FindFont(const std::string& name) {
    namespace fs = std::filesystem;
    const char* home = std::getenv("HOME");
    const std::string folders[] = {Files::Assets() + "/fonts", "/usr/share/fonts", "/usr/local/share/fonts",
                                   std::string(home ? home : "") + "/.local/share/fonts"};
    // With an error code, a folder that doesn't exist gives an empty loop instead of an exception.
    std::error_code absent;
    for (const std::string& folder : folders)
        for (const auto& entry :
             fs::recursive_directory_iterator(folder, fs::directory_options::skip_permission_denied, absent))
            if (entry.path().filename() == name)
                return entry.path();
    throw BadData("no font '" + name + "': tools/prepare installs it, or put it into assets/fonts");
}

Font& Font::At(const std::string& file) {
    Font*& font = fonts[file];
    if (!font)
        font = new Font(FindFont(file));
    return *font;
}

Font::Font(const std::string& file) : parts_(*new Parts) {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    if (FT_New_Face(library, file.c_str(), 0, &parts_.face))
        throw BadData("the font '" + file + "' can't be read");
    FT_Stroker_New(library, &parts_.stroker);
    hb_blob_t* blob = hb_blob_create_from_file(file.c_str());
    hb_face_t* face = hb_face_create(blob, 0);
    parts_.shapes = hb_font_create(face);
    // HarfBuzz measures in the font file's units unless a scale is set. With 1000 units to the
    // text's size, a length of 580 becomes 0.58.
    parts_.unit = 1 / float(hb_face_get_upem(face));
    // The font holds on to the face, and the face to the blob, so only this function's own
    // references end here.
    hb_face_destroy(face);
    hb_blob_destroy(blob);

    hb_codepoint_t glyph = 0;
    hb_glyph_extents_t capital{};
    // The height of capitals is the upper edge of an H above the line.
    hb_font_get_nominal_glyph(parts_.shapes, 'H', &glyph);
    hb_font_get_glyph_extents(parts_.shapes, glyph, &capital);
    capHeight_ = float(capital.y_bearing) * parts_.unit;
}

bool Font::Has(char32_t letter) const { return FT_Get_Char_Index(parts_.face, letter) != 0; }

// Lets the font choose the shapes of the letter and of the one after it, if there is one. The result is valid
// until the next call. If the font can, all digits are equally wide, so that a running clock doesn't sway.
static hb_buffer_t* Shape(hb_font_t* font, char32_t letter, char32_t next) {
    static hb_buffer_t* buffer = hb_buffer_create();
    // Without ligatures, "f" and "i" stay two shapes, so the first one's advance belongs to the
    // first letter alone.
    static const hb_feature_t features[]{{HB_TAG('l', 'i', 'g', 'a'), 0, 0, ~0u},
                                         {HB_TAG('t', 'n', 'u', 'm'), 1, 0, ~0u}};
    const hb_codepoint_t pair[]{letter, next};
    hb_buffer_reset(buffer);
    hb_buffer_add_codepoints(buffer, pair, next ? 2 : 1, 0, next ? 2 : 1);
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(font, buffer, features, std::size(features));
    return buffer;
}

float Font::Advance(char32_t letter, char32_t next) {
    auto [known, fresh] = parts_.advances.try_emplace(uint64_t(letter) << 32 | next);
    if (fresh) {
        hb_buffer_t* shaped = Shape(parts_.shapes, letter, next);
        // Kerning changes the advance of the pair's first shape. If 620 units are kerned by -40,
        // the result is 580 units, or 29 pixels at size 50.
        known->second = float(hb_buffer_get_glyph_positions(shaped, nullptr)->x_advance) * parts_.unit;
    }
    return known->second;
}

const Font::Glyph& Font::Draw(char32_t letter, float pixels, float thicker, int shift) {
    // The entry exists before anything is drawn. If drawing fails, it stays empty and later calls
    // return it without another try or warning.
    auto [known, fresh] = parts_.glyphs.try_emplace(Key(letter, pixels, thicker, shift));
    Glyph& glyph = known->second;
    if (!fresh)
        return glyph;
    if (!Has(letter)) {
        char code[16];
        std::snprintf(code, sizeof code, "U+%04X", unsigned(letter));
        LogWarning(std::string("the font ") + parts_.face->family_name + " has no letter " + code);
    }
    // At 72 dots per inch a point is a pixel. The size is rounded as in Key, so that equal keys
    // mean equal pictures.
    FT_Set_Char_Size(parts_.face, 0, FT_F26Dot6(std::lround(pixels * 64)), 72, 72);
    FT_Glyph outline = nullptr;
    // Uses the shape that Shape chose, not the letter's default one, so that a digit's picture
    // fits the width from Advance.
    const FT_UInt shape = hb_buffer_get_glyph_infos(Shape(parts_.shapes, letter, 0), nullptr)->codepoint;
    if (FT_Load_Glyph(parts_.face, shape, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) ||
        FT_Get_Glyph(parts_.face->glyph, &outline))
        return glyph;
    if (thicker > 0) {
        // The radius is in 64ths of a pixel. The outer border then replaces the outline, and
        // filling it gives the whole letter, thicker on all sides.
        FT_Stroker_Set(parts_.stroker, FT_Fixed(std::lround(thicker * 64)), FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&outline, parts_.stroker, false, true);
    }
    // Also in 64ths: shift 3 gives 48, which is 0.75 pixels.
    FT_Vector aside{shift * 16, 0};
    // On success the bitmap replaces the outline, which is freed. On failure the outline stays, so
    // FT_Done_Glyph below frees the right one in both cases.
    if (!FT_Glyph_To_Bitmap(&outline, FT_RENDER_MODE_NORMAL, &aside, true)) {
        auto& drawn = *reinterpret_cast<FT_BitmapGlyph>(outline);
        const FT_Bitmap& bitmap = drawn.bitmap;
        glyph = {{}, drawn.left, drawn.top, int(bitmap.width), int(bitmap.rows)};
        std::vector<uint8_t> alpha(bitmap.width * bitmap.rows);
        // FreeType's rows can be padded, so that `pitch` exceeds the width. Copying row by row
        // leaves the padding out.
        for (size_t row = 0; row < bitmap.rows; ++row)
            std::copy_n(bitmap.buffer + std::ptrdiff_t(row) * bitmap.pitch, bitmap.width,
                        alpha.begin() + std::ptrdiff_t(row * bitmap.width));
        if (!alpha.empty())
            glyph.picture = MakePicture(glyph.width, glyph.height, std::move(alpha));
    }
    FT_Done_Glyph(outline);
    return glyph;
}

void Font::ForgetGlyphs() {
    for (auto& [file, font] : fonts) {
        for (auto& [key, glyph] : font->parts_.glyphs)
            if (glyph.picture)
                Drop(glyph.picture);
        // This ends all references that Draw has returned. The advances stay, because they don't
        // depend on the screen's size.
        font->parts_.glyphs.clear();
    }
}

void Read(const Data& from, Font*& to) { to = &Font::At(std::string(from.AsText())); }

const TextRole& TextRole::Find(Symbol name) {
    // Read once, at the first search. If reading throws, the next call tries again.
    static const auto& roles = []() -> auto& {
        const auto file = Document::FromFile(Files::Assets() + "/fonts/fonts.json");
        std::vector<TextRole> read;
        Read(file->Root(), read);
        // Checked here so that users of a role needn't test `font` for null. `boldFont` may be
        // null.
        for (size_t i = 0; i < read.size(); ++i)
            if (!read[i].font)
                file->Root().At(i).Fail("needs a 'font'");
        return *new std::vector(std::move(read));
    }
    ();
    for (const TextRole& role : roles)
        if (role.name == name)
            return role;
    Nearest nearest(name.Text());
    for (const TextRole& role : roles)
        nearest.Try(role.name.Text());
    throw BadData("no text role '" + std::string(name.Text()) + "' in fonts.json" + nearest.Hint());
}

} // namespace engine
