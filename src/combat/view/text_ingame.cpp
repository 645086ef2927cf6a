/*
 * Shows one pooled text, and estimates its size in world units so that it can be placed.
 */
#include "combat/view/text_ingame.h"
#include "combat/play_field.h"

COMPONENT(TextIngame);

static constexpr float kPixel = ConfigIngameData::borderW / 1080;

float TextIngame::Width(std::string_view content) const {
    // Every byte counts as one digit: "168K" at size 40 is 0.65 * 40 * 4 = 104 pixels wide.
    constexpr float kDigit = 0.65f; // a digit's width, as a share of the font's size
    return kDigit * txtContent->size * float(content.size()) * kPixel;
}

float TextIngame::Height() const { return txtContent->size * kPixel; }

Vec2 TextIngame::Middle() const {
    const Rect& rect = *txtContent->Get<Rect>();
    // A pivot in the centre gives zero.
    return Vec2{(0.5f - rect.Pivot().x) * rect.Width(), (0.5f - rect.Pivot().y) * rect.Height()} * kPixel;
}

void TextIngame::Show(std::string_view content) {
    txtContent->Set(content);
    animation.Play({this, [this] { Recycle(object); }});
}
