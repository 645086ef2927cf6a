#include "combat/view/text_ingame.h"
#include "combat/play_field.h"

COMPONENT(TextIngame);

float TextIngame::Width(std::string_view content) const {
    constexpr float kDigit = 0.65f; // of the font's size
    return kDigit * txtContent->size * float(content.size()) * ConfigIngameData::borderW / 1080;
}

void TextIngame::Show(std::string_view content) {
    txtContent->Set(content);
    animation.Play({this, [this] { Recycle(object); }});
}
