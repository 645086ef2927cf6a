#pragma once
// The base of everything visible in the interface, such as images and texts. Siblings are drawn in order,
// children over their parent.
#include "engine/ui/canvas.h"

namespace engine {

// A colour that remembers whether a file has set it.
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
    bool raycastTarget = true; // off: touches go through
    bool grey = false;         // shown in grey, like a disabled button
    Color greyColor;           // replaces all colours while `grey` is true
    FIELDS(Component, color, raycastTarget, grey)

    void Check() const override { RequireRect(*this); }
    virtual void Paint(Painter& painter, const Rect& rect) = 0;

protected:
    // The colour to paint with: `color`, or `greyColor` as transparent as `color`.
    Color Tint() const { return grey ? greyColor.WithAlpha(greyColor.a * color.a) : Color(color); }
};

class Image : public Graphic {
public:
    enum Type : uint8_t {
        Simple, // if the picture has borders, only the part between them is stretched
        Tiled,
        // The next three types show a part of the picture: a quarter if `fillAmount` is 0.25.
        Horizontal, // filled from the left
        Vertical,   // filled from below
        Radial      // filled clockwise from the top
    } type = Simple;
    Picture picture; // none: a plain rectangle
    float fillAmount = 1;
    Picture tip; // only for Horizontal: a second picture at the end of the filled part, unless all is filled
    bool preserveAspect = false;
    Blend blend = Blend::Normal;
    FIELDS(Graphic, type, picture, fillAmount, tip, preserveAspect, blend)

    float shine = 0; // between 0 and 1: how far a slanted band of light has crossed the image from the left

    void Paint(Painter& painter, const Rect& rect) override;
};

} // namespace engine
