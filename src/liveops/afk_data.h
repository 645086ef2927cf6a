#pragma once
// The idle income: coins and materials that gather until they reach a maximum, also while the game is closed.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"

class AfkData : public SingletonAsset<AfkData>, public IJSONData {
public:
    std::string nameEvent;
    int totalTime = 14400;          // seconds until the idle income reaches its maximum
    std::vector<ItemClaim> rewards; // one entry for each kind of reward; the amounts depend on the time
    FIELDS(SingletonAsset<AfkData>, nameEvent, totalTime, rewards)

    float GetTimeUse(); // how many seconds of idle income the player can claim
    bool Maxable() { return GetTimeUse() >= float(totalTime); }
    std::vector<ItemClaim> Rewards();                    // what the player can claim now
    std::vector<ItemClaim> Claim(float multi, bool max); // grants the idle income, and returns it

    // True if the popup should open by itself: once a day, once after each claim, and whenever the idle
    // income is at its maximum.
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
    double timeFinishAFK_ = 0; // when the idle income will reach its maximum
    bool isComplete_ = false;  // unused; only kept in the save
    CountedDay opened_;        // the day on which the popup last opened by itself
};
