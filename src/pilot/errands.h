#pragma once
// What a sensible player does at home between runs. Each errand begins on the campaign's screen, and may end
// on any screen. It reads the game's records to decide, as a player reads the screen, but changes them only
// by taps.
namespace Errands {

void TakeGifts();   // logins, idle income, daily packs, zone rewards
void TakeRewards(); // missions, challenges, the season
void VisitShop();   // takes free packs; opens crates, with gems only if no new ship needs them
void TidyGear();    // fuses all gear that can be fused, and equips the best pieces
void SpendCoins();  // buys the next ship when it is due, otherwise the upgrades with the best value

} // namespace Errands
