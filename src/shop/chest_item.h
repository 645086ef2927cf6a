#pragma once
// A chest of the shop: each opening gives one piece of gear. Every `numberSpecialOpen`th opening draws its rank from
// a better table.
#include "economy/item.h"
#include "shop/cooldown.h"

struct GearSoftData;

class ChestItem : public Item {
public:
    struct RankGearProbability {
        int rank = 0, probability = 0; // percent; a table's rows add up to 100
        RECORD(rank, probability)
        int GetPercent() const { return probability; }
    };
    std::vector<RankGearProbability> normalData, specialData;
    int numberSpecialOpen = 10;
    std::string specialDescription;     // stands before the count of openings until the next special one
    std::string specialTypeDescription; // says that the next opening is special
    Need<ItemCollector> gearCollector;
    ItemStack keyOpen;
    ItemStack nextPrice;            // the price of "Open again" after an opening paid with gems
    int timeGetFree = 24;           // hours between free openings
    bool isOpenFreeWithAds = false; // the free opening takes a video; otherwise the chest earns a key
    Symbol skinName;
    Picture frameIcon;       // drawn behind the chest's icon in the shop
    Color light;             // the colour of the glow behind the chest
    bool showEffect = false; // the chest sparkles in the shop
    std::string trackingName;
    FIELDS(Item, normalData, specialData, numberSpecialOpen, specialDescription, specialTypeDescription,
           gearCollector, keyOpen, nextPrice, timeGetFree, isOpenFreeWithAds, skinName, frameIcon, light,
           showEffect, trackingName)

    // The caller has taken the price. Returns null when the chest holds no gear.
    std::shared_ptr<GearSoftData> OpenChest();
    void CountOpening() const; // for missions: one of ten at once counts, too

    int CurrentNumberSpectialOpen() const { return std::max(currentNumberSpectialOpen_, 1); }
    bool IsSpecialOpen() const { return CurrentNumberSpectialOpen() < 2; }
    std::string GetSpecialDescription() const;

    double TimeToFree() const { return free_.SecondsLeft(FreeSeconds()); }
    bool IsGetFreeReady() const { return TimeToFree() <= 0; }
    void ResetFreeOpen() { free_.Start(FreeSeconds()); }
    void GiveFreeKey(); // when the wait is over, and the chest isn't opened by a video

    void Check() const override;
    void Reset();
    void FromJSON(const JSONNode& node);
    JSONNode ToJSON() const;

private:
    double FreeSeconds() const { return timeGetFree * 3600.0; }

    int currentNumberSpectialOpen_ = 1; // openings until the next special one, which is counted too
    Cooldown free_;
};
