#include "engine/ui/text.h"
#include "engine/draw/screen.h"
#include "engine/ui/sheet.h"

namespace engine {

COMPONENT(Text);

void Text::Set(std::string_view to) {
    if (to == text)
        return;
    text = to;
    if (fit)
        Due(*this);
}

void Text::OnLoad() {
    const TextRole& role = TextRole::Find(font);
    if (!color.given)
        color = role.color;
}

const Paragraph& Text::Shaped(Vec2 room) const {
    paragraph_.Shape(text, {font, size, lineSpacing, wrap, shrink, richText, wrap || shrink ? room : Vec2{}});
    return paragraph_;
}

Vec2 Text::PreferredSize() const { return Shaped(Rect::Of(object)->Size()).Size(); }
int Text::CharacterCount() const { return int(Shaped(Rect::Of(object)->Size()).Letters().size()); }
std::string Text::Plain() const { return Shaped(Rect::Of(object)->Size()).Plain(); }

// The box from the top of the first line's capitals to the foot of the last line's.
Rect::Box Text::Letters() const {
    const Rect::Box box = Rect::Of(object)->LocalBox();
    const Paragraph& shaped = Shaped(box.Size());
    const Paragraph::Line& line = shaped.Lines().front();
    const Vec2 spare = box.Size() - shaped.Size();
    const Vec2 foot = box.min + spare * Vec2{float(align) / 2, 1 - float(verticalAlign) / 2};
    const Vec2 air{0, (line.height - shaped.FontOf({}).CapHeight() * line.size) / 2};
    return {foot + air, foot + shaped.Size() - air};
}

// A text that wraps keeps its width, and only its height changes.
void Text::Arrange(Rect& rect) {
    if (!fit)
        return;
    Vec2 now = SizeNow(rect), wanted = Shaped(now).Size();
    Grow(rect, {wrap ? now.x : wanted.x, wanted.y}, {float(align) / 2, 1 - float(verticalAlign) / 2});
}

// ---- on the screen ----------------------------------------------------------------------------------------

namespace {

// Draws letters. They are rasterised for the screen's resolution and placed on whole pixels, so that they are
// sharp. While a text is scaled or turned, its letters are stretched instead.
class Pen {
public:
    Pen(Painter& painter, const Transform& transform, Vec2 corner)
        : painter_(painter), sheet_(transform, corner), unit_(float(Screen::Width()) / 1080) {
        Vec2 high;
        painter.Seen(low_, high);
        pixel_ = (high.x - low_.x) / float(Screen::Width());
        const Vec2 seen = transform.Scale() / (pixel_ * unit_);
        still_ = transform.Rotation() == 0 && std::abs(seen.x - 1) < 0.01f && std::abs(seen.y - 1) < 0.01f;

        static float drawnFor = unit_;
        if (drawnFor != unit_) {
            drawnFor = unit_;
            Font::ForgetGlyphs();
        }
    }

    void Draw(const Paragraph& text, const Paragraph::Letter& letter, Vec2 at, float outline, Color color) {
        const int quarter = still_ ? Settle(at) : 0;
        const float thicker = text.Role().thin ? letter.size < 64 ? 1 : 2 : 0;
        const Font::Glyph& glyph =
            text.FontOf(letter).Draw(letter.code, letter.size * unit_, (thicker + outline) * unit_, quarter);
        if (!glyph.picture)
            return;
        const float left = at.x + float(glyph.left) / unit_, top = at.y + float(glyph.top) / unit_;
        const float right = left + float(glyph.width) / unit_, bottom = top - float(glyph.height) / unit_;
        painter_.Quad(glyph.picture, {{sheet_.At(left, bottom), {0, 1}, color},
                                      {sheet_.At(right, bottom), {1, 1}, color},
                                      {sheet_.At(right, top), {1, 0}, color},
                                      {sheet_.At(left, top), {0, 0}, color}});
    }

private:
    // Moves `at` to a whole pixel. Returns how far the letter was to the right of that pixel, in quarters of
    // a pixel.
    int Settle(Vec2& at) const {
        const Vec2 exact = (sheet_.At(at.x, at.y) - low_) / pixel_;
        const int quarters = int(std::lround(exact.x * 4));
        at += Vec2{float(quarters >> 2) - exact.x, std::round(exact.y) - exact.y} / unit_;
        return quarters & 3;
    }

    Painter& painter_;
    Sheet sheet_;
    Vec2 low_;    // the screen's lower left corner, in world units
    float pixel_; // the size of a screen pixel, in world units
    float unit_;  // the size of a canvas unit, in pixels
    bool still_;
};

} // namespace

void Text::Paint(Painter& painter, const Rect& rect) {
    const Rect::Box box = rect.LocalBox();
    const Vec2 room = box.Size();
    const Paragraph& shaped = Shaped(room);
    Pen pen(painter, transform, box.min);

    float top = room.y - (room.y - shaped.Size().y) * float(verticalAlign) / 2;
    for (const Paragraph::Line& line : shaped.Lines()) {
        // Centres the capital letters in the line. A word then looks centred on its button.
        const float capital = shaped.FontOf({}).CapHeight() * line.size;
        const Vec2 start{(room.x - line.width) * float(align) / 2, top - (line.height + capital) / 2};
        const size_t end = visible < 0 ? line.end : std::min(line.end, size_t(visible));
        auto eachLetter = [&](auto draw) {
            for (size_t i = line.first; i < end; ++i)
                draw(shaped.Letters()[i], start + Vec2{shaped.Letters()[i].x, 0});
        };
        if (outline > 0)
            eachLetter([&](const Paragraph::Letter& letter, Vec2 at) {
                pen.Draw(shaped, letter, at, outline, outlineColor.WithAlpha(outlineColor.a * color.a));
            });
        eachLetter([&](const Paragraph::Letter& letter, Vec2 at) {
            pen.Draw(shaped, letter, at, 0, grey ? Tint() : color * letter.tint);
        });
        top -= line.height;
    }
}

} // namespace engine
