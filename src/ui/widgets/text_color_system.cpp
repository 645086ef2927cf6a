#include "text_color_system.h"
#include "app/player_facts.h"

COMPONENT(TextColorSystem);

void TextColorSystem::SetData(int value, CurrencyType type) {
    object.SetActive(true);
    valueText->object.SetActive(true);
    valueText->Set(std::to_string(value));
    bool enough = Wallet::Current().Owned(int(type)) >= value;
    valueText->color = !enough ? notEnoughColor : useHighlight ? highlightColor : normalColor;
}
