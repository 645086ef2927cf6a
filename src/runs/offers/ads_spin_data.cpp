#include "runs/offers/ads_spin_data.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"

ASSET(AdsSpinData);
SAVED(AdsSpinData, "adsSpin");

void AdsSpinData::OnLoad() {
    Reset();
    EventDispatcher::AddListener<EventKey::OnStartGame>(this, [this] { oneTimeModLoadable_ = true; });
}

void AdsSpinData::Check() const {
    for (const std::vector<int>& percents : {luckyPercent, bonusPercent})
        if (std::accumulate(percents.begin(), percents.end(), 0) != 100)
            throw BadData("a wheel's percents must make 100");
    if (luckyPercent.size() != luckyData.size() || bonusPercent.size() != bonusData.size())
        throw BadData("each place on a wheel needs its percent");
    for (const AdsSpinInfo& place : luckyData)
        if (place.reward.size() < (place.isMod ? 2u : 1u))
            throw BadData("each place needs a reward, and one for cards at least two");
}

// ---- what lies on them ------------------------------------------------------------------------------------

static ItemClaim Worth(ItemClaim reward, float hours) {
    auto account = LevelProgressData::Instance();
    float perSecond = reward.id == ItemId::RunCoin          ? account->ChipPerSecond()
                      : reward.id == ItemId::RandomMaterial ? account->MaterialPerSecond()
                                                            : 0;
    if (perSecond > 0)
        reward.amount = std::max(int(std::lround(perSecond * 3600 * hours)), 1);
    return reward;
}

std::vector<SpinPrize> AdsSpinData::LuckyRewards() {
    std::vector<SpinPrize> prizes;
    for (const AdsSpinInfo& place : luckyData)
        prizes.push_back(
            {place.isMod ? GenMod(place.reward) : Worth(place.reward[0], place.chipAfkPoint), place.isMod});
    return prizes;
}

std::vector<SpinPrize> AdsSpinData::BonusRewards() const {
    std::vector<SpinPrize> prizes;
    for (const BonusSpinInfo& place : bonusData)
        prizes.push_back({Worth(place.reward, place.chipAfkPoint), place.isSpecial});
    return prizes;
}

ItemClaim AdsSpinData::GenMod(const std::vector<ItemClaim>& mods) {
    ItemClaim drawn;
    for (int draws = 0; draws < 6; ++draws) {
        drawn = mods[size_t(Random::Range(1, int(mods.size())))];
        if (oneTimeModLoadable_ || drawn.id != oneTimeMod.id)
            break;
    }
    oneTimeModLoadable_ &= drawn.id != oneTimeMod.id;
    return drawn;
}

// ---- the day's spins --------------------------------------------------------------------------------------

void AdsSpinData::Reset() {
    Calendar::Date today = Calendar::Now();
    checkinDay_ = today.dayOfYear;
    checkinYear_ = today.year;
    cSpin_ = maxSpinTimes;
}

void AdsSpinData::FromJSON(const JSONNode& node) {
    node.Read(JSONKey::currentSpin, cSpin_);
    node.Read(JSONKey::checkinDay, checkinDay_);
    node.Read(JSONKey::checkinYear, checkinYear_);
    Calendar::Date today = Calendar::Now();
    if (std::pair(today.year, today.dayOfYear) > std::pair(checkinYear_, checkinDay_))
        Reset();
}
JSONNode AdsSpinData::ToJSON() const {
    return JSONNode()
        .Set(JSONKey::currentSpin, cSpin_)
        .Set(JSONKey::checkinDay, checkinDay_)
        .Set(JSONKey::checkinYear, checkinYear_);
}
