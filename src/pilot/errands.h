#pragma once
// What a sensible player does at home between runs. Each errand begins on the campaign's screen, and may end
// anywhere. It reads the records to decide, as a player reads the screen, but changes them only by taps.
namespace Errands {

void TakeGifts();   // logins, idle income, daily packs, zone rewards
void TakeRewards(); // missions, challenges, the season
void VisitShop();   // what is free, crates for keys, and for gems that no ship is waiting for
void TidyGear();    // fuses every three of a kind, and wears the best
void SpendCoins();  // on the next ship when it is due, else saves for what gives most for its price

} // namespace Errands
