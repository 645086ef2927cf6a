#pragma once
#include "app/game_data.h"
#include "combat/view/background_manager.h"
#include "economy/item.h"
#include "runs/turn_mode.h"

// The endless mode's table, and what the last run of it was worth.
class InfinityModeData : public SingletonAsset<InfinityModeData>, public IJSONData {
public:
    ItemStack energyNeed; // of a run
    TurnWaveData newInfinityWaveData;
    Ref<DifficultTierData> difficultTier;
    ZoneBackground background;
    FIELDS(SingletonAsset<InfinityModeData>, energyNeed, newInfinityWaveData, difficultTier, background)

    int point = 0;
    // A run has ended. One that scored less than the last is worth half: the points may also fall.
    void SendData(int score);

    void OnLoad() override { Reset(); }
    void Reset() override { point = 0; }
    void Keep(auto& fields) { fields(JSONKey::point, point); }
    void FromJSON(const JSONNode& node) override { node.ReadFields(*this); }
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }
};
