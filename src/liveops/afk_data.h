#pragma once
// The idle income: coins and materials that pile up, also while the game is closed, until the store is full.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"

class AfkData : public SingletonAsset<AfkData>, public IJSONData {
public:
    std::string nameEvent;
    int totalTime = 14400;          // seconds until it is full
    std::vector<ItemClaim> rewards; // one a kind; the amounts follow the time
    FIELDS(SingletonAsset<AfkData>, nameEvent, totalTime, rewards)

    float GetTimeUse(); // seconds of income in the store
    bool Maxable() { return GetTimeUse() >= float(totalTime); }
    std::vector<ItemClaim> Rewards();                    // what is in it now
    std::vector<ItemClaim> Claim(float multi, bool max); // empties the store; returns what was granted

    bool CanSpecialTrigger(); // to open by itself: every day, and when it is full

    void OnLoad() override { Reset(); }
    void Reset() override;
    void Keep(auto& fields) {
        fields(JSONKey::afkTime, timeFinishAFK_, JSONKey::completed, isComplete_);
        opened_.Keep(fields, JSONKey::checkinDay, JSONKey::checkinYear);
    }
    void FromJSON(const JSONNode& node) override {
        node.ReadFields(*this);
        CutToSpan();
    }
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }

private:
    void CutToSpan();
    double timeFinishAFK_ = 0; // when it will be full
    bool isComplete_ = false;  // kept for older saves
    CountedDay opened_;        // when the popup last opened by itself
};
