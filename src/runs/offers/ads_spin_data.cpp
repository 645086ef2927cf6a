/*
 * Builds the prizes of both wheels and counts the daily spins of the second. A wheel's places and
 * percents share one index, so Check insists on equal sizes. Amounts and cards are worked out anew
 * at each call, so a caller must keep the list that it shows.
 */
#include "runs/offers/ads_spin_data.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"

ASSET(AdsSpinData);
SAVED(AdsSpinData, "adsSpin");

void AdsSpinData::OnLoad() {
    Reset();
    // The flag isn't saved; each start of a run makes the one-time card available again.
    EventDispatcher::AddListener<EventKey::OnStartGame>(this, [this] { oneTimeModLoadable_ = true; });
}

void AdsSpinData::Check() const {
    for (const std::vector<int>& percents : {luckyPercent, bonusPercent})
        if (std::accumulate(percents.begin(), percents.end(), 0) != 100)
            throw BadData("the percents of each wheel must add up to 100");
    if (luckyPercent.size() != luckyData.size() || bonusPercent.size() != bonusData.size())
        throw BadData("each place on a wheel needs one percent");
    for (const AdsSpinInfo& place : luckyData)
        if (place.reward.size() < (place.isMod ? 2u : 1u))
            throw BadData("each place needs a reward, and a place with isMod needs two or more");
}

// ---- the prizes -------------------------------------------------------------------------------------------

// A prize of coins pays the player's idle income of `hours`. On the free wheel (`isLucky`), a prize of
// materials does so too.
static ItemClaim Worth(ItemClaim reward, float hours, bool isLucky) {
    if (reward.id == ItemId::RunCoin)
        reward.amount = LevelProgressData::Instance()->CoinsIn(hours);
    else if (reward.id == ItemId::RandomMaterial && isLucky)
        reward.amount = LevelProgressData::Instance()->MaterialsIn(hours);
    return reward;
}

std::vector<SpinPrize> AdsSpinData::LuckyRewards() {
    std::vector<SpinPrize> prizes;
    for (const AdsSpinInfo& place : luckyData)
        prizes.push_back(place.isMod ? SpinPrize{GenMod(place.reward), true}
                                     : SpinPrize{Worth(place.reward[0], place.chipAfkPoint, true)});
    return prizes;
}

std::vector<SpinPrize> AdsSpinData::BonusRewards() const {
    std::vector<SpinPrize> prizes;
    for (const BonusSpinInfo& place : bonusData)
        prizes.push_back({Worth(place.reward, place.chipAfkPoint, false), place.isSpecial});
    return prizes;
}

// Entry 0 is never drawn, because the range starts at 1. Check therefore asks for two entries.
ItemClaim AdsSpinData::GenMod(const std::vector<ItemClaim>& mods) {
    ItemClaim drawn;
    // Draws again while the result is the used-up one-time card, but at most six times, so the
    // loop ends even if the list holds no other card. The sixth draw is kept.
    for (int draws = 0; draws < 6; ++draws) {
        drawn = mods[size_t(Random::Range(1, int(mods.size())))];
        if (oneTimeModLoadable_ || drawn.id != oneTimeMod.id)
            break;
    }
    // Being put on the wheel uses the card up, even if the player doesn't win it.
    oneTimeModLoadable_ &= drawn.id != oneTimeMod.id;
    return drawn;
}

// ---- the day's spins --------------------------------------------------------------------------------------

void AdsSpinData::Reset() {
    // Forgetting the day first lets the refill treat today as new.
    day_ = {};
    RefillDaily();
}

void AdsSpinData::RefillDaily() {
    // Sets the count instead of adding to it: with one of two spins left, a new day gives 2, not
    // 3.
    if (day_.Renew())
        cSpin_ = maxSpinTimes;
}
