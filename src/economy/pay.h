#pragma once
#include "economy/item.h"

class ButtonExplorer;

// Writes on a button what it costs, in red while the player can't pay it. The button is built on ui/button-price.
void ShowPrice(const ItemStack& price, ButtonExplorer& button);

// Takes the price of what a button offers. When the player can't pay it, the toast of the button's screen says
// so. `position` is for analytics, see Inventory::Add.
bool Pay(const ItemStack& price, std::string_view position, const Component& button);
