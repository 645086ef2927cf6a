#pragma once
// When to ask for a rating: after the first run in the second zone, after the first gear of a high rank, and after
// a run that was won, until the player says "Later". Whoever has rated is never asked again.
#include "app/game_data.h"
#include "foundation/singleton.h"

class RateUsData : public SingletonAsset<RateUsData>, public IJSONData {
public:
    FIELDS(SingletonAsset<RateUsData>)

    bool isItemEpic = false; // the player has got gear of a high rank since the last prompt

    void SetTrigger(int zoneIndex, bool isWin); // a run of the campaign has ended
    bool CanSpecialTrigger();                   // true uses up a one-time reason, so show the prompt
    static void Ask();                          // shows the prompt when it is due and the lessons are over

    void Rate(bool isTop);
    void Dismiss(int zoneIndex); // the prompt was closed unrated, with that zone selected

    void Reset() override;
    void Keep(auto& fields) {
        fields(JSONKey::completed, rated_, JSONKey::failed, rateFailed_, JSONKey::trigger, trigger1_,
               JSONKey::isEpic, isEpicOneShot_);
    }
    void FromJSON(const JSONNode& node) override { node.ReadFields(*this); }
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }

private:
    bool rated_ = false, rateFailed_ = false; // failed: less than all stars, or "Later" after a win
    int trigger1_ = 0;                        // ends of runs in the second zone: the first one is a reason
    bool trigger2_ = false;                   // the last run was won, and not in the first zone
    bool isEpicOneShot_ = false;              // the prompt for high-rank gear has been shown
};
