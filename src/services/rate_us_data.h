#pragma once
// Decides when to ask for a rating: after the first run in the second zone, after the first gear of a high
// rank, and after each win outside the first zone, until the player says "Later" after a win. A player who has
// given a rating is never asked again.
#include "app/game_data.h"
#include "foundation/singleton.h"

class RateUsData : public SingletonAsset<RateUsData>, public IJSONData {
public:
    FIELDS(SingletonAsset<RateUsData>)

    bool isItemEpic = false; // the player has got gear of a high rank since the last prompt

    void SetTrigger(int zoneIndex, bool isWin); // call it when a run of the campaign has ended
    // Returns whether to show the prompt now. Call it only if you can show the prompt, because the next call
    // may return false.
    bool CanSpecialTrigger();
    static void Ask(); // shows the prompt at home, if CanSpecialTrigger allows it and the lessons are over

    void Rate(bool isTop);
    // Call it with the selected zone when the player has closed the prompt without a rating.
    void Dismiss(int zoneIndex);

    void Reset() override;
    void Keep(auto& fields) {
        fields(JSONKey::completed, rated_, JSONKey::failed, rateFailed_, JSONKey::trigger, trigger1_,
               JSONKey::isEpic, isEpicOneShot_);
    }
    void FromJSON(const JSONNode& node) override { node.ReadFields(*this); }
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }

private:
    // `rateFailed_`: the player gave fewer than all stars, or said "Later" after a win.
    bool rated_ = false, rateFailed_ = false;
    // Counts the runs and the "Later" answers in the second zone. At 1, the game asks for a rating.
    int trigger1_ = 0;
    bool trigger2_ = false;      // the last run was won, and not in the first zone
    bool isEpicOneShot_ = false; // the prompt for high-rank gear has been shown
};
