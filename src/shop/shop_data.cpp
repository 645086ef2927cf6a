#include "shop/shop_data.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"

ASSET(ChipPackItem);
ASSET(RerollPackItem);
ASSET(GemPackItem);
ASSET(ShopData);
SAVED(ShopData, "shop");

// What an hour of waiting brings, so often, but at least one.
static int Worth(float perSecond, float hours) {
    return std::max(int(std::lround(perSecond * 3600 * hours)), 1);
}

// ---- packs

void ShopPackItem::Claim(int, std::string_view position) {
    if (isFree && !HasFree())
        return;
    ItemExtension::Claim(Contents(), 1, position);
    OnClaimed();
}

std::vector<ItemClaim> ChipPackItem::Contents() const {
    std::vector<ItemClaim> contents = itemClaims;
    for (ItemClaim& claim : contents)
        if (claim.id == ItemId::Coin)
            claim.amount = Worth(LevelProgressData::Instance()->ChipPerSecond(), chipAfkPoint);
    return contents;
}
float ChipPackItem::SecondsToFree() const {
    double left = timeNextFree_ - Calendar::SecondsSinceYearOne();
    return remainTurn_ > 0 ? float(std::clamp(left, 0.0, double(timePerTurn))) : 0;
}
void ChipPackItem::OnClaimed() {
    EventDispatcher::Dispatch(EventKey::OnPurchaseGemChipPack);
    if (!isFree)
        return;
    --remainTurn_;
    timeNextFree_ = Calendar::SecondsSinceYearOne() + timePerTurn;
    ShopData::Instance()->chipsDay = DayStamp::Today();
}
void ChipPackItem::Reset() {
    remainTurn_ = maxTurn;
    timeNextFree_ = Calendar::SecondsSinceYearOne();
}

void RerollPackItem::OnClaimed() {
    if (!isFree)
        return;
    watched_ = true;
    ShopData::Instance()->rerollsDay = DayStamp::Today();
}

std::vector<ItemClaim> GemPackItem::Contents() const {
    std::vector<ItemClaim> contents = itemClaims;
    for (ItemClaim& claim : contents)
        claim.amount *= IsBought ? 1 : 2;
    return contents;
}
void GemPackItem::OnClaimed() {
    IsBought = true;
    EventDispatcher::Dispatch(EventKey::OnPurchaseGemChipPack);
}

// ---- what comes every day

std::vector<ItemClaim> ShopData::DailyFree() const {
    std::vector<ItemClaim> contents = dailyFree;
    for (ItemClaim& claim : contents)
        if (claim.id == ItemId::RandomMaterial)
            claim.amount = Worth(LevelProgressData::Instance()->MaterialPerSecond(), 1);
    return contents;
}
std::vector<ItemClaim> ShopData::ClaimDailyFree(float multi) {
    if (!dailyFreeDay.IsOver())
        return {};
    EventDispatcher::Dispatch(EventKey::OnClaimDailyFree);
    dailyFreeDay = DayStamp::Today();
    return ItemExtension::Claim(DailyFree(), multi);
}

// ---- saving

void ShopData::Reset() {
    normalChest->Reset();
    eliteChest->Reset();
    chipsDay = dailyFreeDay = rerollsDay = DayStamp::Yesterday();
    for (const Ref<ChipPackItem>& pack : chips)
        pack->Reset();
    for (const Ref<RerollPackItem>& pack : rerolls)
        pack->Reset();
    for (const Ref<GemPackItem>& pack : gems)
        pack->IsBought = false;
}

// Of another day, the packs' turns are all back.
template <class Pack>
static void ReadPacks(const JSONNode& node, DayStamp& day, const std::vector<Ref<Pack>>& packs) {
    node.Read(day);
    for (size_t i = 0; !day.IsOver() && i < packs.size(); ++i)
        node[JSONKey::packs][i].Read(*packs[i]);
}
template <class Pack> static JSONNode WritePacks(const DayStamp& day, const std::vector<Ref<Pack>>& packs) {
    std::vector<JSONNode> turns;
    for (const Ref<Pack>& pack : packs)
        turns.push_back(*pack);
    return JSONNode(day).Set(JSONKey::packs, turns);
}

void ShopData::FromJSON(const JSONNode& node) {
    node.Read(JSONKey::normalChest, *normalChest);
    node.Read(JSONKey::eliteChest, *eliteChest);
    node.Read(JSONKey::dailyFree, dailyFreeDay);
    ReadPacks(node[JSONKey::chipPack], chipsDay, chips);
    ReadPacks(node[JSONKey::rerollPack], rerollsDay, rerolls);
    for (size_t i = 0; i < gems.size(); ++i)
        node[JSONKey::gem][i].Read(gems[i]->IsBought);
}
JSONNode ShopData::ToJSON() const {
    std::vector<bool> bought;
    for (const Ref<GemPackItem>& pack : gems)
        bought.push_back(pack->IsBought);
    return JSONNode()
        .Set(JSONKey::normalChest, *normalChest)
        .Set(JSONKey::eliteChest, *eliteChest)
        .Set(JSONKey::dailyFree, dailyFreeDay)
        .Set(JSONKey::chipPack, WritePacks(chipsDay, chips))
        .Set(JSONKey::rerollPack, WritePacks(rerollsDay, rerolls))
        .Set(JSONKey::gem, bought);
}
