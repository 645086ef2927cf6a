#pragma once
#include "app/game_data.h"
#include "combat/view/background_manager.h"
#include "economy/item.h"
#include "runs/turn_mode.h"

// The settings of the endless mode, and the points of its last run.
class InfinityModeData : public SingletonAsset<InfinityModeData>, public IJSONData {
public:
    ItemStack energyNeed; // the price of a run
    TurnWaveData newInfinityWaveData;
    Need<DifficultTierData> difficultTier;
    ZoneBackground background;
    FIELDS(SingletonAsset<InfinityModeData>, energyNeed, newInfinityWaveData, difficultTier, background)

    int point = 0;
    // Stores the points of a run: `score` * 100, or `score` * 50 if the previous run had more points.
    void SendData(int score);

    void Check() const override { newInfinityWaveData.Check(); }
    void OnLoad() override { Reset(); }
    void Reset() override { point = 0; }
    void Keep(auto& fields) { fields(JSONKey::point, point); }
    void FromJSON(const JSONNode& node) override { node.ReadFields(*this); }
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }
};
