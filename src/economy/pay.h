#pragma once
#include "economy/item.h"

class ButtonExplorer;

// Shows a price on a button, in red if the player can't pay it. The button's template must be based on
// ui/button-price.
void ShowPrice(const ItemStack& price, ButtonExplorer& button);

// Takes `price` from the player. If he can't pay it, a short message appears above the button, and Pay
// returns false. `position` is for analytics, see Inventory::Add.
bool Pay(const ItemStack& price, std::string_view position, const Component& button);
