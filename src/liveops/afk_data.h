#pragma once
// The idle income: coins and materials gather in a store until it is full, also while the game is closed.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"

class AfkData : public SingletonAsset<AfkData>, public IJSONData {
public:
    std::string nameEvent;
    int totalTime = 14400;          // seconds until it is full
    std::vector<ItemClaim> rewards; // one entry for each kind; the amounts depend on the time
    FIELDS(SingletonAsset<AfkData>, nameEvent, totalTime, rewards)

    float GetTimeUse(); // seconds of income in the store
    bool Maxable() { return GetTimeUse() >= float(totalTime); }
    std::vector<ItemClaim> Rewards();                    // what is in the store now
    std::vector<ItemClaim> Claim(float multi, bool max); // empties the store; returns what was granted

    // True if the popup should open by itself: once a day, and while the store is full.
    bool CanSpecialTrigger();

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
    double timeFinishAFK_ = 0; // when the store will be full
    bool isComplete_ = false;  // unused; only kept in the save
    CountedDay opened_;        // the day on which the popup last opened by itself
};
