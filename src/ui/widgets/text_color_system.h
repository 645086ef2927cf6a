#pragma once
#include "foundation/prelude.h"

enum class CurrencyType { Chip = 1, Gem, Energy }; // their items

// A price, in another colour while the player can't pay it.
class TextColorSystem : public Component {
public:
    Ref<Text> valueText;
    Color normalColor{1, 1, 1, 1}, notEnoughColor{1, 0.3f, 0.37f, 1}, highlightColor{1, 0.84f, 0.35f, 1};
    bool useHighlight = false; // payable ones stand out
    FIELDS(Component, valueText, normalColor, notEnoughColor, highlightColor, useHighlight)

    void SetData(int value, CurrencyType type);
};
