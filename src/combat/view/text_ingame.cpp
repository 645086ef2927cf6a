#include "combat/view/text_ingame.h"

COMPONENT(TextIngame);

void TextIngame::Show(std::string_view content) {
    txtContent->Set(content);
    animation.Play({this, [this] { Recycle(object); }});
}
