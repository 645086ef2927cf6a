/*
 * Hands out the contents of the shop's packs and records what the player has used up. Each free
 * claim first checks that it is allowed, then marks itself as used, and only then gives the items.
 * Chip and reroll packs count turns that RefillDaily restores, while offers, gems and the daily
 * items carry a day stamp that is compared when needed. Amounts that depend on the account's level
 * are written into the packs by AssignRewards. The save holds the packs' state by position in
 * their lists, not by a name.
 */
#include "shop/shop_data.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"

ASSET(ChipPackItem);
ASSET(RerollPackItem);
ASSET(FreePackItem);
ASSET(GemPackItem);
ASSET(DailyFreePackItem);
ASSET(ShopData);
SAVED(ShopData, "shop");

// Overwrites the amount in each claim for `item` and leaves the others alone. With 0 coins and 5
// gems, setting coins to 1200 gives 1200 coins and still 5 gems.
static void SetAmount(std::vector<ItemClaim>& claims, int item, int amount) {
    for (ItemClaim& claim : claims)
        if (claim.id == item)
            claim.amount = amount;
}

// Refuses an empty pack, because its row in the shop shows the amount of the first item.
static void RequireContents(const PackItem& pack) {
    if (pack.itemClaims.empty())
        throw BadData("a pack needs something in 'itemClaims'");
}
void ShopPackItem::Check() const { RequireContents(*this); }
void FreePackItem::Check() const { RequireContents(*this); }
void DailyFreePackItem::Check() const { RequireContents(*this); }

// ---- packs

// Uses up the free turn before it gives the items, because giving them refreshes the rows and badges.
void ChipPackItem::Claim(int amount, std::string_view position) {
    // Packs that aren't free skip the turns. With maxTurn 3 and timePerTurn 600, the first free
    // claim leaves 2 turns, and HasFree stays false for 600 seconds.
    if (isFree) {
        if (!HasFree())
            return;
        --remainTurn_;
        timeNextFree_.Start(timePerTurn);
    }
    PackItem::Claim(amount, position);
    EventDispatcher::Dispatch(EventKey::OnPurchaseGemChipPack);
}
void ChipPackItem::AssignReward() {
    SetAmount(itemClaims, ItemId::Coin, LevelProgressData::Instance()->CoinsIn(chipAfkPoint));
}
float ChipPackItem::SecondsToFree() const {
    // With no turns left, the cooldown no longer matters, because only the daily refill brings a
    // turn back.
    return remainTurn_ > 0 ? float(timeNextFree_.SecondsLeft(timePerTurn)) : 0;
}
void ChipPackItem::Reset() {
    remainTurn_ = maxTurn;
    timeNextFree_ = {};
}
void ChipPackItem::FromJSON(const JSONNode& node) {
    node.Read(JSONKey::turn, remainTurn_);
    // The saved count may exceed the pack's current limit: 5 saved turns with a maxTurn of 3
    // become 3.
    remainTurn_ = std::clamp(remainTurn_, 0, maxTurn);
    if (double readyAt; node.Read(JSONKey::readyTime, readyAt))
        timeNextFree_.Load(readyAt, timePerTurn);
}
JSONNode ChipPackItem::ToJSON() const {
    return JSONNode().Set(JSONKey::turn, remainTurn_).Set(JSONKey::readyTime, timeNextFree_.ReadyAt());
}

// The amount is ignored: the contents are given once. A free pack is marked as watched first, so
// listeners that run during the claim already see it as used.
void RerollPackItem::Claim(int, std::string_view position) {
    if (isFree) {
        if (watched_)
            return;
        watched_ = true;
    }
    ItemExtension::Claim(itemClaims, 1, position);
}

std::vector<ItemClaim> FreePackItem::Take() {
    if (!Claimable())
        return {};
    // Stamped before Give, so that a second Take during the claim returns nothing. Give is
    // virtual, which lets GemPackItem double the first claim.
    taken = DayStamp::Today();
    return Give();
}
std::vector<ItemClaim> GemPackItem::Give() {
    // A pack of 50 gives 100 the first time and 50 from then on. IsBought changes before the
    // claim, so that rows refreshed by it no longer promise the double amount.
    const int times = IsBought ? 1 : 2;
    IsBought = true;
    std::vector<ItemClaim> given = ItemExtension::Claim(itemClaims, times);
    EventDispatcher::Dispatch(EventKey::OnPurchaseGemChipPack);
    return given;
}

// ---- the free items of the day

void DailyFreePackItem::Assign() {
    SetAmount(itemClaims, ItemId::RandomMaterial, LevelProgressData::Instance()->MaterialsIn(1));
}

std::vector<ItemClaim> ShopData::DailyFreePackInfo::Claim(int times) {
    if (!Claimable())
        return {};
    taken = DayStamp::Today();
    // Listeners run before the items are given, but after the stamp, so Claimable is already false
    // for them.
    EventDispatcher::Dispatch(EventKey::OnClaimDailyFree);
    // Collects copies, so the packs keep their own amounts, and one call returns everything
    // together. With `times` 3, amounts of 40 and 2 are given as 120 and 6.
    std::vector<ItemClaim> contents;
    for (const Ref<DailyFreePackItem>& pack : packs)
        contents.insert(contents.end(), pack->itemClaims.begin(), pack->itemClaims.end());
    return ItemExtension::Claim(contents, float(times));
}

// ---- saving

template <class Pack> void ShopData::PackInfo<Pack>::Reset() {
    // Forgets the counted day, so that RefillDaily treats today as new and resets the packs.
    day = {};
    RefillDaily();
}
template <class Pack> void ShopData::PackInfo<Pack>::RefillDaily() {
    // Renew guards the loop, so that turns used today aren't given back when this is called again.
    if (day.Renew())
        for (const Ref<Pack>& pack : packs)
            pack->Reset();
}
template <class Pack> void ShopData::PackInfo<Pack>::FromJSON(const JSONNode& node) {
    // The day and the list of packs share one node, as ToJSON writes them. Entry i belongs to pack
    // i, so reordering the packs would hand saved turns to other packs.
    node.Read(day);
    for (size_t i = 0; i < packs.size(); ++i)
        node[JSONKey::packs][i].Read(*packs[i]);
}
template <class Pack> JSONNode ShopData::PackInfo<Pack>::ToJSON() const {
    std::vector<JSONNode> turns;
    for (const Ref<Pack>& pack : packs)
        turns.push_back(*pack);
    return JSONNode(day).Set(JSONKey::packs, turns);
}

// Sets amounts instead of adding to them, so it can run again after each level-up.
void ShopData::AssignRewards() {
    for (const Ref<DailyFreePackItem>& pack : dailyFree.packs)
        pack->Assign();
    for (const Ref<ChipPackItem>& pack : chips.packs)
        pack->AssignReward();
}

template <class Pack> static void ReadTaken(const JSONNode& days, const std::vector<Ref<Pack>>& packs) {
    for (size_t i = 0; i < packs.size(); ++i)
        days[i].Read(packs[i]->taken);
}
template <class Pack> static std::vector<JSONNode> TakenOn(const std::vector<Ref<Pack>>& packs) {
    std::vector<JSONNode> days;
    for (const Ref<Pack>& pack : packs)
        days.push_back(pack->taken);
    return days;
}

void ShopData::OnLoad() {
    // Gives the packs their starting state. The listener then keeps the amounts in step with the
    // account's level.
    Reset();
    EventDispatcher::AddListener(EventKey::OnLevelSystemUp, this, &ShopData::AssignRewards);
}
void ShopData::Reset() {
    normalChest->Reset();
    eliteChest->Reset();
    dailyFree.taken = {};
    chips.Reset();
    rerolls.Reset();
    for (const Ref<FreePackItem>& offer : packs)
        offer->taken = {};
    for (const Ref<GemPackItem>& pack : gems) {
        pack->taken = {};
        pack->IsBought = false;
    }
    AssignRewards();
}

void ShopData::RefillDaily() {
    // Only these two kinds count turns. Offers, gems and the daily items become claimable once
    // their stamps are over.
    chips.RefillDaily();
    rerolls.RefillDaily();
}

void ShopData::FromJSON(const JSONNode& node) {
    node.Read(JSONKey::normalChest, *normalChest);
    node.Read(JSONKey::eliteChest, *eliteChest);
    node.Read(JSONKey::dailyFree, dailyFree.taken);
    node.Read(JSONKey::chipPack, chips);
    node.Read(JSONKey::rerollPack, rerolls);
    // Gems are saved in two parallel lists: whether the double amount is used up, and the day of
    // the last claim.
    for (size_t i = 0; i < gems.size(); ++i)
        node[JSONKey::gem][i].Read(gems[i]->IsBought);
    ReadTaken(node[JSONKey::gemTaken], gems);
    ReadTaken(node[JSONKey::offerTaken], packs);
}
JSONNode ShopData::ToJSON() const {
    std::vector<bool> bought;
    for (const Ref<GemPackItem>& pack : gems)
        bought.push_back(pack->IsBought);
    return JSONNode()
        .Set(JSONKey::normalChest, *normalChest)
        .Set(JSONKey::eliteChest, *eliteChest)
        .Set(JSONKey::dailyFree, dailyFree.taken)
        .Set(JSONKey::chipPack, chips)
        .Set(JSONKey::rerollPack, rerolls)
        .Set(JSONKey::gem, bought)
        .Set(JSONKey::gemTaken, TakenOn(gems))
        .Set(JSONKey::offerTaken, TakenOn(packs));
}
