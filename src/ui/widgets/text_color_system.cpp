/*
 * Compares a stored price with what the player owns, when the price is set and again after each
 * change of the inventory.
 */
#include "ui/widgets/text_color_system.h"
#include "app/player_facts.h"
#include "foundation/event_dispatcher.h"

COMPONENT(TextColorSystem);

void TextColorSystem::OnCreate() {
    EventDispatcher::AddListener(EventKey::OnInventoryChanged, this, &TextColorSystem::SetColor);
}

void TextColorSystem::SetData(int value, CurrencyType type) {
    object.SetActive(true);
    valueText->object.SetActive(true);
    valueText->Set(std::to_string(value));
    result_ = value;
    currencyType = type;
    SetColor();
}

void TextColorSystem::SetColor() {
    if (currencyType < CurrencyType::Chip || currencyType > CurrencyType::Energy)
        return;
    // Owning exactly the price is enough: for 100, 100 passes and 99 doesn't. The highlight
    // applies only to a price that passes.
    const bool enough = Wallet::Current().Owned(int(currencyType)) >= result_;
    valueText->color = !enough ? notEnoughColor : useHighlight ? highlightColor : normalColor;
}
