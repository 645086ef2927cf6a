#pragma once
// Things that a sensible player does in the menus between two runs. Each function starts on the campaign's
// screen and may end on any screen.
namespace Errands {

void TakeGifts();   // takes login gifts, idle income, daily packs and zone rewards
void TakeRewards(); // takes the rewards of missions, challenges and the season
void VisitShop();   // takes free packs and opens crates, but saves gems for a new ship
void TidyGear();    // fuses all gear that can be fused, and equips the best pieces
void SpendCoins();  // buys a new ship if it is worth its price; otherwise buys upgrades

} // namespace Errands
