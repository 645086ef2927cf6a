#pragma once
// What an interface element shows. Siblings are drawn in order, children over their parent.
#include "engine/ui/canvas.h"

namespace engine {

// A colour that knows whether a file gave it.
struct GivenColor : Color {
    GivenColor() = default;
    using Color::operator=;
    bool given = false;
};
inline void Read(const Data& from, GivenColor& to) {
    Read(from, static_cast<Color&>(to));
    to.given = true;
}

class Graphic : public Component {
public:
    GivenColor color;
    bool raycastTarget = true; // catches touches, if it is part of a control or a shield
    bool grey = false;         // as a switched-off button looks
    FIELDS(Component, color, raycastTarget, grey)

    void Check() const override { RequireRect(*this); }
    virtual void Paint(Painter& painter, const Rect& rect) = 0;
};

class Image : public Graphic {
public:
    enum Type : uint8_t {
        Simple, // a picture with borders keeps them: only what lies between is stretched
        Tiled,
        Horizontal, // the last three show `fillAmount` of it: from the left,
        Vertical,   // from below,
        Radial      // clockwise from the top
    } type = Simple;
    Picture picture; // none: a plain rectangle
    float fillAmount = 1;
    Picture tip; // stands where a Horizontal one ends
    bool preserveAspect = false;
    Blend blend = Blend::Normal;
    FIELDS(Graphic, type, picture, fillAmount, tip, preserveAspect, blend)

    float shine = 0; // between 0 and 1: how far a slanted band of light has crossed it, from the left

    void Paint(Painter& painter, const Rect& rect) override;
};

} // namespace engine
