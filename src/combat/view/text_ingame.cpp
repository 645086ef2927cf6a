#include "combat/view/text_ingame.h"
#include "combat/play_field.h"

COMPONENT(TextIngame);

static constexpr float kPixel = ConfigIngameData::borderW / 1080;

float TextIngame::Width(std::string_view content) const {
    constexpr float kDigit = 0.65f; // a digit's width, as a share of the font's size
    return kDigit * txtContent->size * float(content.size()) * kPixel;
}

Vec2 TextIngame::Middle() const {
    const Rect& rect = *txtContent->Get<Rect>();
    return Vec2{(0.5f - rect.Pivot().x) * rect.Width(), (0.5f - rect.Pivot().y) * rect.Height()} * kPixel;
}

RangeFloatValue TextIngame::Room(std::string_view content) const {
    const float free = ConfigIngameData::borderW / 2 - Width(content) / 2;
    return {-free - Middle().x, free - Middle().x};
}

float TextIngame::Lowest() const {
    return txtContent->size / 2 * kPixel - ConfigIngameData::borderH / 2 - Middle().y;
}

void TextIngame::Show(std::string_view content) {
    txtContent->Set(content);
    animation.Play({this, [this] { Recycle(object); }});
}
