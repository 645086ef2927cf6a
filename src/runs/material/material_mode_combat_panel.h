#pragma once
#include "economy/item.h"
#include "runs/hud/timed_combat_panel.h"

class ItemCollectionDisplayer;
struct MaterialWaveObstacle;

// The display of a material run. Beside the clock, it shows what the waves have earned so far, and the effect
// of the zone that the ship is in.
class MaterialModeCombatPanel : public TimedCombatPanel {
public:
    Need<Object> rewardGroup;
    Need<Image> rewardIcon;
    Need<Text> rewardText;
    Picture specialIcon;          // shown when a wave pays several materials
    Need<Object> rewardContainer; // the banner after a wave
    Need<ItemCollectionDisplayer> reward;
    Need<Object> buffFrame;
    Need<Image> imgBuff;
    Need<Text> buffDescription;
    Color buffColor, debuffColor;
    FIELDS(TimedCombatPanel, rewardGroup, rewardIcon, rewardText, specialIcon, rewardContainer, reward,
           buffFrame, imgBuff, buffDescription, buffColor, debuffColor)

    void ShowRewardOnWinWave(const std::vector<ItemClaim>& rewardPerWave);
    void ShowZone(bool inside, const MaterialWaveObstacle& kind);

protected:
    void OnStartGame() override;
    void OnWaveStart(const EventKey::GameStartWaveParam& wave) override;

private:
    void ChangeReward(int waves);
    int zonesAround_ = 0; // zones that the ship is in; two zones can touch each other
};
