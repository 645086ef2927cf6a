#pragma once
// A crate of the shop: each opening gives one piece of gear. Every so many openings, one draws its rank from a
// better table.
#include "economy/item.h"

struct GearSoftData;

class ChestItem : public Item {
public:
    struct RankGearProbability {
        int rank = 0, probability = 0; // percent; all of a table are 100
        RECORD(rank, probability)
        int GetPercent() const { return probability; }
    };
    std::vector<RankGearProbability> normalData, specialData;
    int numberSpecialOpen = 10;
    std::string specialDescription, specialTypeDescription; // how far the next better one is; it is next
    Ref<ItemCollector> gearCollector;
    ItemStack keyOpen, nextPrice;   // next: of one more, when the last one was paid with gems
    int timeGetFree = 24;           // hours until the next free one
    bool isOpenFreeWithAds = false; // which a video opens; else it is a key
    Symbol skinName;
    Color light; // that falls on it
    std::string trackingName;
    FIELDS(Item, normalData, specialData, numberSpecialOpen, specialDescription, specialTypeDescription,
           gearCollector, keyOpen, nextPrice, timeGetFree, isOpenFreeWithAds, skinName, light, trackingName)

    // Whoever opens one has paid for it. None when there is nothing in it.
    std::shared_ptr<GearSoftData> OpenChest();
    void CountOpening() const; // for missions: of one that was opened by itself

    int CurrentNumberSpectialOpen() const { return std::max(currentNumberSpectialOpen_, 1); }
    bool IsSpecialOpen() const { return CurrentNumberSpectialOpen() < 2; }

    double TimeToFree() const; // seconds; 0: ready
    bool IsGetFreeReady() const { return TimeToFree() <= 0; }
    void ResetFreeOpen();
    void GiveFreeKey(); // when its time has come

    void Check() const override;
    void Reset();
    void FromJSON(const JSONNode& node);
    JSONNode ToJSON() const;

private:
    int currentNumberSpectialOpen_ = 1; // openings until the next better one
    double getFreeTimeReady_ = 0;
};
