#pragma once
// Modes that can be played a few times a day. Their difficulty depends on the account's level.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"
#include "economy/level_progress_data.h"

class DailyMode : public IJSONData {
public:
    virtual int MaxTurn() const = 0; // attempts a day
    virtual ItemStack Price() const { return {}; }
    int turnRemain = 0;

    void Reset() override;
    void Keep(auto& fields) {
        fields(JSONKey::turn, turnRemain);
        day_.Keep(fields, JSONKey::checkinDay, JSONKey::checkinYear);
    }
    void FromJSON(const JSONNode& node) override { node.ReadFields(*this); }
    void RefillDaily() override;
    void BeforeSave() override { turnRemain = std::min(turnRemain, 10); }
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }

protected:
    // Returns the highest tier that the account's level has reached.
    template <class Tier> static const Tier& TierOf(const std::vector<Tier>& tiers) {
        const int level = LevelProgressData::Instance()->GetCurrentLevel() + 1;
        auto reached = std::find_if(tiers.rbegin(), tiers.rend(),
                                    [&](const Tier& tier) { return tier.sytemLevel <= level; });
        return reached == tiers.rend() ? tiers.back() : *reached;
    }

private:
    CountedDay day_; // the day to which turnRemain belongs
};
