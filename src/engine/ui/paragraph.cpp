/*
 * Turns tagged text into letters with positions, sizes and colours, grouped into lines. Shape runs
 * Read, which decodes UTF-8 and applies tags through a stack of looks, and then Break, which
 * places the letters and cuts the lines. Letter sizes are fixed in Read, so a smaller scale needs
 * both passes again. Lines hold indices into the letters, so the two lists are valid only
 * together.
 */
#include "engine/ui/paragraph.h"
#include <charconv>

namespace engine {

void Paragraph::Shape(std::string_view text, const Style& style) {
    // Until the first call role_ is null, so even an empty text with a default style gets shaped
    // once.
    if (role_ && text == text_ && style == style_)
        return;
    text_ = text;
    style_ = style;
    role_ = &TextRole::Find(style.role);
    fonts_[0] = role_->font;
    fonts_[1] = role_->boldFont ? role_->boldFont : role_->font;
    // Goes down in steps of 0.05 until the text fits. Below 0.4 it stops and keeps that result,
    // even if the text still overflows.
    for (float scale = 1;; scale -= 0.05f) {
        Read(scale);
        Break();
        // Without wrapping, only the width has to fit.
        const bool fits = size_.x <= style.room.x && (size_.y <= style.room.y || !style.wrap);
        if (!style.shrink || fits || scale < 0.4f)
            return;
    }
}

// ---- letters and tags -------------------------------------------------------------------------------------

static char32_t NextLetter(std::string_view text, size_t& at) {
    // Reads 0 past the end. That is no continuation byte, so a sequence cut off by the end yields
    // U+FFFD.
    auto byte = [&](size_t i) { return i < text.size() ? uint8_t(text[i]) : 0u; };
    const uint32_t first = byte(at++);
    const int more = first < 0x80       ? 0
                     : first >> 5 == 6  ? 1
                     : first >> 4 == 14 ? 2
                     : first >> 3 == 30 ? 3
                                        : -1;
    if (more < 0)
        return U'\uFFFD';
    // Keeps the payload bits of the first byte. For E2 82 AC, more is 2 and the mask 0x0F leaves
    // 2; the next two bytes make it 0x82 and then 0x20AC.
    char32_t letter = more ? first & (0x3F >> more) : first;
    for (int i = 0; i < more; ++i) {
        // The unexpected byte isn't consumed, so it is decoded as the start of the next letter.
        if (byte(at) >> 6 != 2)
            return U'\uFFFD';
        letter = letter << 6 | (byte(at++) & 0x3F);
    }
    return letter;
}

static void Append(std::string& to, char32_t letter) {
    if (letter < 0x80) {
        to += char(letter);
        return;
    }
    const int more = letter < 0x800 ? 1 : letter < 0x10000 ? 2 : 3;
    // The leading ones tell the length: for 0x20AC, 0xE0 | 2 gives E2, and the loop adds 82 and
    // AC.
    to += char((0xFF << (7 - more) & 0xFF) | letter >> 6 * more);
    for (int i = more; i-- > 0;)
        to += char(0x80 | (letter >> 6 * i & 0x3F));
}

std::string Paragraph::Drawable(std::string_view text, Symbol role) {
    const Font& font = *TextRole::Find(role).font;
    std::string kept;
    for (size_t at = 0; at < text.size();)
        if (char32_t letter = NextLetter(text, at); font.Has(letter))
            Append(kept, letter);
    return kept;
}

std::string Paragraph::Plain() const {
    std::string plain;
    for (const Letter& letter : letters_)
        Append(plain, letter.code);
    return plain;
}

// The colour that a tag names: "red", or "#33D811". Nothing if the text is no colour.
static std::optional<Color> TagColor(std::string_view value) {
    static constexpr std::pair<std::string_view, std::string_view> known[]{
        {"red", "#FF4D5E"},  {"yellow", "#FFD65A"}, {"purple", "#B06BFF"}, {"green", "#4BE38A"},
        {"blue", "#4AA8FF"}, {"orange", "#FF9A2A"}, {"white", "#F4FBFF"},  {"black", "#050814"},
        {"grey", "#9FB0D8"}, {"gray", "#9FB0D8"},   {"cyan", "#35E0FF"}};
    for (const auto& [name, color] : known)
        if (name == value)
            return ParseColor(color);
    return ParseColor(value);
}

// Applies the tag at this place. Returns the place after the tag, or `at` if there is none.
size_t Paragraph::ReadTag(size_t at, float scale) {
    const size_t end = text_.find('>', at);
    if (text_[at] != '<' || end == std::string::npos)
        return at;
    std::string_view tag = std::string_view(text_).substr(at + 1, end - at - 1);
    if (tag == "/b" || tag == "/size" || tag == "/color") {
        // Only the innermost look can be closed; a closing tag that doesn't match it is dropped
        // without effect. The base look has tag 0, so it is never popped and looks_.back() stays
        // valid.
        if (looks_.back().tag == tag[1])
            looks_.pop_back();
        return end + 1;
    }
    const size_t equals = std::min(tag.find('='), tag.size());
    std::string_view name = tag.substr(0, equals), value = tag.substr(std::min(equals + 1, tag.size()));
    if (value.size() > 1 && value.front() == '"' && value.back() == '"')
        value = value.substr(1, value.size() - 2);
    // Starts from the innermost look, so nested tags add up.
    Look look = looks_.back();
    look.tag = name.empty() ? 0 : name[0];
    if (tag == "b") {
        look.bold = true;
    } else if (name == "size") {
        if (std::from_chars(value.data(), value.data() + value.size(), look.size).ec != std::errc())
            return at;
        // Only a newly read size needs scaling, because an inherited one is scaled already.
        look.size *= scale;
    } else if (std::optional<Color> color = TagColor(value); name == "color" && color) {
        look.tint = *color;
    } else {
        return at;
    }
    looks_.push_back(look);
    return end + 1;
}

void Paragraph::Read(float scale) {
    letters_.clear();
    looks_.assign(1, {0, (style_.size ? style_.size : role_->size) * scale, {}, false});
    for (size_t at = 0; at < text_.size();) {
        if (size_t behind = style_.rich ? ReadTag(at, scale) : at; behind != at) {
            at = behind;
            continue;
        }
        const Look& look = looks_.back();
        letters_.push_back({NextLetter(text_, at), 0, look.size, look.tint, look.bold});
    }
}

// ---- lines ------------------------------------------------------------------------------------------------

// A line ends at a line feed, or after the last space before it becomes too wide.
void Paragraph::Break() {
    lines_.clear();
    size_ = {};
    for (size_t first = 0;;) {
        float x = 0, widthAtSpace = 0, largest = 0;
        size_t afterSpace = first, i = first;
        bool tooWide = false;
        for (; i < letters_.size() && letters_[i].code != '\n'; ++i) {
            Letter& letter = letters_[i];
            letter.x = x;
            largest = std::max(largest, letter.size);
            x += FontOf(letter).Advance(letter.code, i + 1 < letters_.size() ? letters_[i + 1].code : 0) *
                 letter.size;
            // A space never triggers a break itself, so it may hang over the edge. A word with no
            // space before it on its line isn't split and may stick out.
            if (letter.code == ' ') {
                afterSpace = i + 1;
                widthAtSpace = letter.x;
            } else if (style_.wrap && afterSpace > first && x > style_.room.x) {
                tooWide = true;
                break;
            }
        }
        // An empty line has no largest letter and takes the base size, so it keeps its height.
        const float size = largest ? largest : looks_.front().size;
        // With letters 20 wide and room for 90, "ab cd" reaches 100 at 'd': the line ends at index
        // 3, after the space, but its width is 40, without the space.
        const Line line{first, tooWide ? afterSpace : i, tooWide ? widthAtSpace : x,
                        size * role_->lineHeight * style_.lineSpacing, size};
        lines_.push_back(line);
        size_ = {std::max(size_.x, line.width), size_.y + line.height};
        // Empty text, or text after a final line feed, still yields one empty line here.
        if (i == letters_.size())
            return;
        // Skips the line feed, which belongs to no line. After a wrap, the letters behind the
        // space are placed again from x = 0.
        first = tooWide ? afterSpace : i + 1;
    }
}

} // namespace engine
