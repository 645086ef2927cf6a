#pragma once
#include "economy/item.h"

class ButtonBase;
class ButtonExplorer;

// Writes on a button what it costs, in red while the player can't pay it. The button is built on ui/button-price.
void ShowPrice(const ItemStack& price, ButtonExplorer& button);

// Takes the price of what a button offers. When the player can't pay it, the toast of the button's screen says
// so. `position` is for analytics, see Inventory::Add.
bool Pay(const ItemStack& price, std::string_view position, const Component& button);
// The same for what is sold without a window that would catch the second tap of a double tap: that one buys nothing.
// Not for upgrades, which one repeats on purpose.
bool PayOnce(const ItemStack& price, std::string_view position, ButtonBase& button);
