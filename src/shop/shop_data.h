#pragma once
// The shop: what it offers, and what the player has had of it.
#include "app/dates.h"
#include "app/game_data.h"
#include "shop/chest_item.h"

// Bought with its price; taken when it has none; or free for a video, a few times a day.
class ShopPackItem : public Item {
public:
    bool isFree = false;
    std::vector<ItemClaim> itemClaims;
    std::string trackingName;
    FIELDS(Item, isFree, itemClaims, trackingName)

    virtual std::vector<ItemClaim> Contents() const { return itemClaims; }
    virtual bool IsDouble() const { return false; }             // now, but not the next time
    void Claim(int amount, std::string_view position) override; // nothing when no free turn is left

    virtual int TurnsLeft() const { return 0; }       // of free ones, today
    virtual float SecondsToFree() const { return 0; } // 0: there is one now, or none today
    bool HasFree() const { return isFree && TurnsLeft() > 0 && SecondsToFree() <= 0; }

protected:
    virtual void OnClaimed() = 0;
};

class ChipPackItem : public ShopPackItem {
public:
    int maxTurn = 0, timePerTurn = 0; // a day; seconds from one to the next
    float chipAfkPoint = 0;           // hours of waiting that its coins are worth
    FIELDS(ShopPackItem, maxTurn, timePerTurn, chipAfkPoint)

    std::vector<ItemClaim> Contents() const override;
    int TurnsLeft() const override { return remainTurn_; }
    float SecondsToFree() const override;

    void Reset();
    void Keep(auto& fields) { fields(JSONKey::turn, remainTurn_, JSONKey::readyTime, timeNextFree_); }

protected:
    void OnClaimed() override;

private:
    int remainTurn_ = 0;
    double timeNextFree_ = 0;
};

class RerollPackItem : public ShopPackItem {
public:
    FIELDS(ShopPackItem)

    int TurnsLeft() const override { return 1; }
    float SecondsToFree() const override { return watched_ ? SecondsToMidnight() : 0; }

    void Reset() { watched_ = false; }
    void Keep(auto& fields) { fields(JSONKey::saw, watched_); }

protected:
    void OnClaimed() override;

private:
    bool watched_ = false; // today
};

class GemPackItem : public ShopPackItem {
public:
    FIELDS(ShopPackItem)
    bool IsBought = false; // the first one holds twice as much
    std::vector<ItemClaim> Contents() const override;
    bool IsDouble() const override { return !IsBought; }

protected:
    void OnClaimed() override;
};

class ShopData : public SingletonAsset<ShopData>, public IJSONData {
public:
    std::vector<Ref<PackItem>> packs; // value offers
    Ref<ChestItem> normalChest, eliteChest;
    int numberOpenChests = 10; // elite ones, at once
    ItemStack priceChests, oldPriceChests;
    std::vector<Ref<GemPackItem>> gems;
    std::vector<Ref<ChipPackItem>> chips;
    std::vector<ItemClaim> dailyFree; // all of it once a day
    std::vector<Ref<RerollPackItem>> rerolls;
    FIELDS(SingletonAsset<ShopData>, packs, normalChest, eliteChest, numberOpenChests, priceChests,
           oldPriceChests, gems, chips, dailyFree, rerolls)

    DayStamp chipsDay, dailyFreeDay, rerollsDay; // when the last free one was taken

    std::vector<ItemClaim> DailyFree() const;               // as much as the account's level makes it
    std::vector<ItemClaim> ClaimDailyFree(float multi = 1); // what was given; none on the same day

    void OnLoad() override { Reset(); }
    void Reset() override;
    void FromJSON(const JSONNode& node) override;
    JSONNode ToJSON() const override;
};
