#include "text.h"
#include "../draw/screen.h"
#include "sheet.h"

namespace engine {

COMPONENT(Text);

void Text::Set(std::string_view to) {
    if (to == text)
        return;
    text = to;
    if (fit)
        Due(*this);
}

// A colour that was never given is the role's.
void Text::Check() const {
    if (color == Color{})
        const_cast<Text*>(this)->color = TextRole::Find(font).color;
}

const Paragraph& Text::Shaped(Vec2 room) const {
    paragraph_.Shape(text, {font, size, lineSpacing, wrap, shrink, richText, wrap || shrink ? room : Vec2{}});
    return paragraph_;
}

Vec2 Text::PreferredSize() const { return Shaped(Rect::Of(object)->Size()).Size(); }
int Text::CharacterCount() const { return int(Shaped(Rect::Of(object)->Size()).Letters().size()); }
std::string Text::Plain() const { return Shaped(Rect::Of(object)->Size()).Plain(); }

// A wrapping text keeps its width and grows by lines.
void Text::Arrange(Rect& rect) {
    if (!fit)
        return;
    Vec2 now = SizeNow(rect), wanted = Shaped(now).Size();
    Grow(rect, {wrap ? now.x : wanted.x, wanted.y}, {float(align) / 2, 1 - float(verticalAlign) / 2});
}

// Letters are drawn in the screen's own pixels. A text that stands still gets whole ones, so that it is
// sharp; one that is being scaled or turned is stretched meanwhile.
void Text::Paint(Painter& painter, const Rect& rect) {
    const Rect::Box box = rect.LocalBox();
    const Vec2 room = box.Size();
    const Paragraph& shaped = Shaped(room);

    Vec2 low, high; // of the world on the screen
    painter.Seen(low, high);
    const float pixel = (high.x - low.x) / float(Screen::Width());
    const float unit = float(Screen::Width()) / 1080; // pixels in a canvas unit
    static float glyphUnit = unit;
    if (std::exchange(glyphUnit, unit) != unit)
        Font::ForgetGlyphs();

    const Place& place = transform.World();
    const Vec2 seen = place.scale / (pixel * unit);
    const bool still = place.rotation == 0 && std::abs(seen.x - 1) < 0.01f && std::abs(seen.y - 1) < 0.01f;
    const Sheet sheet(transform, box.min);

    auto drawLine = [&](const Paragraph::Line& line, Vec2 start, float outline, Color paint) {
        for (size_t i = line.first; i < line.end && (visible < 0 || i < size_t(visible)); ++i) {
            const Paragraph::Letter& letter = shaped.Letters()[i];
            Vec2 at{start.x + letter.x, start.y};
            int shift = 0;
            if (still) {
                const Vec2 exact = (sheet.At(at.x, at.y) - low) / pixel;
                const int quarters = int(std::lround(exact.x * 4));
                shift = quarters & 3;
                at += Vec2{float(quarters >> 2) - exact.x, std::round(exact.y) - exact.y} / unit;
            }
            const float thicker = shaped.Role().thin ? letter.size < 64 ? 1 : 2 : 0;
            const Font::Glyph& glyph = shaped.FontOf(letter).Draw(letter.code, letter.size * unit,
                                                                  (thicker + outline) * unit, shift);
            if (!glyph.picture)
                continue;
            const float left = at.x + float(glyph.left) / unit, top = at.y + float(glyph.top) / unit;
            const float right = left + float(glyph.width) / unit, bottom = top - float(glyph.height) / unit;
            const Color tint = outline ? paint : paint * letter.tint;
            painter.Quad(glyph.picture, {{sheet.At(left, bottom), {0, 1}, tint},
                                         {sheet.At(right, bottom), {1, 1}, tint},
                                         {sheet.At(right, top), {1, 0}, tint},
                                         {sheet.At(left, top), {0, 0}, tint}});
        }
    };

    float top = room.y - (room.y - shaped.Size().y) * float(verticalAlign) / 2;
    for (const Paragraph::Line& line : shaped.Lines()) {
        // Capital letters stand in the middle of their line, so a word stands in the middle of its button.
        const float capital = shaped.FontOf({}).CapHeight() * line.size;
        const Vec2 start{(room.x - line.width) * float(align) / 2, top - (line.height + capital) / 2};
        if (outline > 0)
            drawLine(line, start, outline, outlineColor.WithAlpha(outlineColor.a * color.a));
        drawLine(line, start, 0, color);
        top -= line.height;
    }
}

} // namespace engine
