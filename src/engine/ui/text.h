#pragma once
#include "engine/ui/graphic.h"
#include "engine/ui/paragraph.h"

namespace engine {

// A text with line feeds and tags: <b>, <size=30>, <color=red>, <color=#33D811FF>. Tags can be nested, and
// </b>, </size> and </color> close them.
class Text : public Graphic, public Layout {
public:
    enum Align : uint8_t { Left, Center, Right } align = Center;
    enum VerticalAlign : uint8_t { Top, Middle, Bottom } verticalAlign = Middle;
    Symbol font = "body";              // an entry of assets/fonts/fonts.json: typeface, size and colour
    float size = 0;                    // 0: the font's own size
    bool wrap = false, shrink = false; // shrink: letters become smaller until the text fits
    bool fit = false;                  // the element becomes as large as the text; with `wrap`, only as high
    bool richText = true;
    float outline = 0;
    Color outlineColor{0.02f, 0.03f, 0.08f, 1};
    float lineSpacing = 1;
    int visible = -1; // characters shown, without tags; -1: all
    FIELDS(Graphic, align, verticalAlign, text, font, size, wrap, shrink, fit, richText, outline,
           outlineColor, lineSpacing)

    void Set(std::string_view text);
    const std::string& Value() const { return text; }
    std::string Plain() const; // the text without tags
    int CharacterCount() const;
    Vec2 PreferredSize() const; // the room that the text needs in an element of this width
    Rect::Box Letters() const;  // the box around the letters, in the object's own units

    void OnLoad() override;
    void Paint(Painter& painter, const Rect& rect) override;

private:
    void Arrange(Rect& rect) override;
    const Paragraph& Shaped(Vec2 room) const;

    std::string text;
    mutable Paragraph paragraph_;
};

} // namespace engine
