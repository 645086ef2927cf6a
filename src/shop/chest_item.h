#pragma once
// A chest of the shop: each opening gives one piece of gear. Every `numberSpecialOpen`th opening has better
// chances for a high rank.
#include "economy/item.h"
#include "shop/cooldown.h"

struct GearSoftData;

class ChestItem : public Item {
public:
    struct RankGearProbability {
        int rank = 0, probability = 0; // `probability` is in percent; the rows of a table add up to 100
        RECORD(rank, probability)
        int GetPercent() const { return probability; }
    };
    std::vector<RankGearProbability> normalData, specialData;
    int numberSpecialOpen = 10;
    std::string specialDescription;     // the text before the number in "Rare or better: open 7 times"
    std::string specialTypeDescription; // such as "This one is Rare or better!"
    Need<ItemCollector> gearCollector;
    ItemStack keyOpen;
    ItemStack nextPrice;  // the price of "Open again" after an opening paid with gems
    int timeGetFree = 24; // hours between free openings
    // True: the free opening needs a video; false: the player gets a free key instead.
    bool isOpenFreeWithAds = false;
    Symbol skinName;
    Picture frameIcon;       // shown behind the chest's icon in the shop
    Color light;             // the colour of the glow behind the chest
    bool showEffect = false; // the chest sparkles in the shop
    std::string trackingName;
    FIELDS(Item, normalData, specialData, numberSpecialOpen, specialDescription, specialTypeDescription,
           gearCollector, keyOpen, nextPrice, timeGetFree, isOpenFreeWithAds, skinName, frameIcon, light,
           showEffect, trackingName)

    // Gives the player a random piece of gear. The caller must have taken the price. Returns null if the
    // chest has no gear.
    std::shared_ptr<GearSoftData> OpenChest();
    void CountOpening() const; // tells the missions about one opened chest; call it for each chest

    int CurrentNumberSpectialOpen() const { return std::max(currentNumberSpectialOpen_, 1); }
    bool IsSpecialOpen() const { return CurrentNumberSpectialOpen() < 2; }
    std::string GetSpecialDescription() const;

    double TimeToFree() const { return free_.SecondsLeft(FreeSeconds()); }
    bool IsGetFreeReady() const { return TimeToFree() <= 0; }
    void ResetFreeOpen() { free_.Start(FreeSeconds()); }
    void GiveFreeKey(); // does nothing if the free opening isn't ready or needs a video

    void Check() const override;
    void Reset();
    void FromJSON(const JSONNode& node);
    JSONNode ToJSON() const;

private:
    double FreeSeconds() const { return timeGetFree * 3600.0; }

    // How many openings are left until the next special one; 1: the next opening is special.
    int currentNumberSpectialOpen_ = 1;
    Cooldown free_;
};
