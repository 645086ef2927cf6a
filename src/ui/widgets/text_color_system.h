#pragma once
#include "foundation/prelude.h"

enum class CurrencyType { Chip = 1, Gem, Energy }; // each value is the id of the currency's item

// Shows a price, in another colour while the player can't pay it.
class TextColorSystem : public Component {
public:
    Need<Text> valueText;
    Color normalColor{1, 1, 1, 1}, notEnoughColor{1, 0.3f, 0.37f, 1}, highlightColor{1, 0.84f, 0.35f, 1};
    CurrencyType currencyType = CurrencyType::Chip;
    bool useHighlight = false; // a price that the player can pay has its own colour
    FIELDS(Component, valueText, normalColor, notEnoughColor, highlightColor, currencyType, useHighlight)

    void SetData(int value, CurrencyType type);
    void SetColor(); // updates the colour; does nothing if `currencyType` is none of the three currencies

    void OnCreate() override;

private:
    int result_ = 0; // the price
};
