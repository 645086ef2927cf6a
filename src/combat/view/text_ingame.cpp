#include "combat/view/text_ingame.h"
#include "combat/play_field.h"

COMPONENT(TextIngame);

static constexpr float kPixel = ConfigIngameData::borderW / 1080;

float TextIngame::Width(std::string_view content) const {
    constexpr float kDigit = 0.65f; // a digit's width, as a share of the font's size
    return kDigit * txtContent->size * float(content.size()) * kPixel;
}

RangeFloatValue TextIngame::Room(std::string_view content) const {
    const Rect& rect = *txtContent->Get<Rect>();
    // The sideways distance from the text's position to its middle.
    const float aside = (0.5f - rect.Pivot().x) * rect.Width() * kPixel;
    const float free = ConfigIngameData::borderW / 2 - Width(content) / 2;
    return {-free - aside, free - aside};
}

float TextIngame::Lowest() const {
    const Rect& rect = *txtContent->Get<Rect>();
    const float below = (rect.Pivot().y - 0.5f) * rect.Height(); // from the text's position to its middle
    return (below + txtContent->size / 2) * kPixel - ConfigIngameData::borderH / 2;
}

void TextIngame::Show(std::string_view content) {
    txtContent->Set(content);
    animation.Play({this, [this] { Recycle(object); }});
}
