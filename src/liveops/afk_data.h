#pragma once
// Coins and materials that come by themselves, also while the game is closed, until the store is full.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"

class AfkData : public SingletonAsset<AfkData>, public IJSONData {
public:
    std::string nameEvent;
    int totalTime = 14400;          // seconds until it is full
    std::vector<ItemClaim> rewards; // one a kind; the amounts follow the time
    FIELDS(SingletonAsset<AfkData>, nameEvent, totalTime, rewards)

    float GetTimeUse() const; // seconds in the store
    bool Maxable() const { return GetTimeUse() >= float(totalTime); }
    std::vector<ItemClaim> Rewards() const;              // what is in it now
    std::vector<ItemClaim> Claim(float multi, bool max); // what was given; it is empty again

    bool CanSpecialTrigger(); // to open by itself: every day, and when it is full

    void OnLoad() override { Reset(); }
    void Reset() override;
    void Keep(auto& fields) {
        fields(JSONKey::afkTime, timeFinishAFK_, JSONKey::completed, isComplete_, JSONKey::checkinDay,
               opened_.day, JSONKey::checkinYear, opened_.year);
    }
    void FromJSON(const JSONNode& node) override { node.ReadFields(*this); }
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }

private:
    double timeFinishAFK_ = 0; // when it will be full
    bool isComplete_ = false;  // kept for older saves
    DayStamp opened_;          // by itself, last
};
