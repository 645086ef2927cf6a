#pragma once
#include "economy/item.h"

// Takes the price of what a button offers. When the player can't pay it, the toast of the button's screen says
// so. `position` is for analytics, see Inventory::Add.
bool Pay(const ItemStack& price, std::string_view position, const Component& button);
