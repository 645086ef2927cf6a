#include "text_color_system.h"
#include "ui/player_facts.h"

COMPONENT(TextColorSystem);

void TextColorSystem::SetData(int value, CurrencyType type) {
    object.SetActive(true);
    valueText->object.SetActive(true);
    valueText->Set(std::to_string(value));
    bool enough = PlayerFacts::owned(int(type)) >= value;
    valueText->color = !enough ? notEnoughColor : useHighlight ? highlightColor : normalColor;
}
