#pragma once
#include "economy/item.h"

class ButtonBase;
class ButtonExplorer;

// Shows a price on a button, in red if the player can't pay it. The button's template must be based on
// ui/button-price.
void ShowPrice(const ItemStack& price, ButtonExplorer& button);

// Takes `price` from the player. If he can't pay it, a short message appears above the button, and Pay
// returns false. `position` is for analytics, see Inventory::Add.
bool Pay(const ItemStack& price, std::string_view position, const Component& button);
// Like Pay, but then ignores taps on the button for a moment, so that a double tap buys only once. Use it
// when no window opens after the purchase. Don't use it for upgrades, because players repeat them on purpose.
bool PayOnce(const ItemStack& price, std::string_view position, ButtonBase& button);
