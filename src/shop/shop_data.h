#pragma once
// The shop: what it offers, and what the player has taken of it.
#include "app/dates.h"
#include "app/game_data.h"
#include "shop/chest_item.h"

// A pack that the player buys, or that he gets for a video a few times a day.
class ShopPackItem : public PackItem {
public:
    bool isFree = false;
    FIELDS(PackItem, isFree)

    virtual int TurnsLeft() const = 0;       // free turns left today
    virtual float SecondsToFree() const = 0; // can be 0 even if no free turn is left; HasFree checks that too
    bool HasFree() const { return isFree && TurnsLeft() > 0 && SecondsToFree() <= 0; }

    void Check() const override;
};

class ChipPackItem : public ShopPackItem {
public:
    int maxTurn = 0;        // free turns a day
    int timePerTurn = 0;    // seconds between free turns
    float chipAfkPoint = 0; // the hours of idle income that the pack's coins are worth
    FIELDS(ShopPackItem, maxTurn, timePerTurn, chipAfkPoint)

    // A free pack gives nothing if no free turn is ready.
    void Claim(int amount, std::string_view position) override;
    void AssignReward(); // sets the amount of coins, which depends on the account's level
    int TurnsLeft() const override { return remainTurn_; }
    float SecondsToFree() const override;

    void Reset();
    void FromJSON(const JSONNode& node);
    JSONNode ToJSON() const;

private:
    int remainTurn_ = 0;
    Cooldown timeNextFree_;
};

class RerollPackItem : public ShopPackItem {
public:
    FIELDS(ShopPackItem)

    // A free pack gives nothing if the player has taken it today.
    void Claim(int amount, std::string_view position) override;
    int TurnsLeft() const override { return watched_ ? 0 : 1; }
    float SecondsToFree() const override { return watched_ ? SecondsToMidnight() : 0; }

    void Reset() { watched_ = false; }
    void Keep(auto& fields) { fields(JSONKey::saw, watched_); }

private:
    bool watched_ = false; // today's video has been watched
};

// A pack that costs nothing, and can be taken once a day.
class FreePackItem : public PackItem {
public:
    FIELDS(PackItem)

    DayStamp taken;
    bool Claimable() const { return taken.IsOver(); }
    std::vector<ItemClaim> Take(); // returns what was given; empty if the pack was taken today

    void Check() const override;

protected:
    virtual std::vector<ItemClaim> Give() { return ItemExtension::Claim(itemClaims); }
};

class GemPackItem : public FreePackItem {
public:
    FIELDS(FreePackItem)

    // The player has taken the pack before, so he no longer gets twice the amount.
    bool IsBought = false;

protected:
    std::vector<ItemClaim> Give() override;
};

// One of the things that the shop gives away every day.
class DailyFreePackItem : public PackItem {
public:
    FIELDS(PackItem)
    void Assign(); // sets the amount of materials, which depends on the account's level

    void Check() const override;
};

class ShopData : public SingletonAsset<ShopData>, public IJSONData {
public:
    // Packs of one kind. Those with `isFree` get new free turns each day.
    template <class Pack> struct PackInfo {
        std::vector<Ref<Pack>> packs;
        RECORD(packs)

        CountedDay day; // the day for which the turns are counted
        void Reset();
        void RefillDaily();
        void FromJSON(const JSONNode& node);
        JSONNode ToJSON() const;
    };
    // Packs that are claimed together, once a day.
    struct DailyFreePackInfo {
        std::vector<Ref<DailyFreePackItem>> packs;
        std::string trackingName;
        RECORD(packs, trackingName)

        DayStamp taken;
        bool Claimable() const { return taken.IsOver(); }
        // Gives the packs, with their amounts multiplied by `times`. Returns what was given; empty if the
        // packs were already claimed today.
        std::vector<ItemClaim> Claim(int times);
    };

    std::vector<Ref<FreePackItem>> packs; // the packs of the shop's first section, Offers
    Need<ChestItem> normalChest, eliteChest;
    int numberOpenChests = 10; // how many elite chests the player can open at once for `priceChests`
    ItemStack priceChests, oldPriceChests;
    std::vector<Ref<GemPackItem>> gems;
    PackInfo<ChipPackItem> chips;
    DailyFreePackInfo dailyFree;
    PackInfo<RerollPackItem> rerolls;
    FIELDS(SingletonAsset<ShopData>, packs, normalChest, eliteChest, numberOpenChests, priceChests,
           oldPriceChests, gems, chips, dailyFree, rerolls)

    std::vector<Ref<ChestItem>> GetAllChest() const { return {normalChest, eliteChest}; }

    void OnLoad() override;
    void Reset() override;
    void FromJSON(const JSONNode& node) override;
    void RefillDaily() override;
    // The rewards depend on the account's level, which is loaded now.
    void AfterLoad() override { AssignRewards(); }
    JSONNode ToJSON() const override;

private:
    void AssignRewards(); // sets the amounts that depend on the account's level
};
