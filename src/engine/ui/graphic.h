#pragma once
#include "canvas.h"

namespace engine {

// What an interface element shows. Siblings are drawn in order, children over their parent.
class Graphic : public Renderer {
public:
    Color color;
    bool raycastTarget = true; // catches touches
    bool grey = false;         // as a switched-off button looks
    FIELDS(Renderer, color, raycastTarget, grey)
};

class Image : public Graphic {
public:
    enum Type : uint8_t {
        Simple,
        Sliced,
        Tiled,
        Horizontal,
        Vertical,
        Radial
    } type = Simple; // the last three: filled
    Picture picture; // none: a plain rectangle
    float fillAmount = 1;
    bool preserveAspect = false;
    Blend blend = Blend::Normal;
    FIELDS(Graphic, type, picture, fillAmount, preserveAspect, blend)

    void SetNativeSize();
    void Paint(Painter& painter) override;
};

// Rich text: <b>, <size=30>, <color=red>, <color=#33D811FF>, nested and closed; newlines.
class Text : public Graphic {
public:
    enum Align : uint8_t { Left, Center, Right } align = Center;
    enum VerticalAlign : uint8_t { Top, Middle, Bottom } verticalAlign = Middle;
    std::string text;
    Symbol font = "body"; // a role in assets/fonts/fonts.json
    float size = 40;
    bool wrap = false, shrink = false; // shrink: until it fits
    bool richText = true;
    float outline = 0;
    Color outlineColor{0.02f, 0.03f, 0.08f, 1};
    float lineSpacing = 1;
    int visible = -1; // characters shown, without tags; -1: all
    FIELDS(Graphic, align, verticalAlign, text, font, size, wrap, shrink, richText, outline, outlineColor,
           lineSpacing)

    void Set(std::string_view text);
    Vec2 PreferredSize() const;
    int CharacterCount() const; // without tags
    void Paint(Painter& painter) override;
};

} // namespace engine
