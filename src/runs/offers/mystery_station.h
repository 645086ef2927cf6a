#pragma once
// Offers a card in exchange for a part of the ship's hit points. The ship loses this part for the rest of the
// run. The offer comes after a wave in which the ship wasn't hit.
#include "mods/mod_data.h"
#include "runs/offers/angel_popup.h"
#include "runs/offers/wave_condition.h"

class ButtonBase;

class MysteryStationData : public SingletonAsset<MysteryStationData> {
public:
    std::vector<Ref<ModData>> mods;
    Ref<ModData> oneTimeMod;   // a card that should come only once in a run
    int maxTrade = 1;          // 0: the station never comes
    StatModifier percentMaxHP; // the share of the ship's hit points that changes; negative is a loss
    FIELDS(SingletonAsset<MysteryStationData>, mods, oneTimeMod, maxTrade, percentMaxHP)

    bool Tradeable() const { return maxTrade > 0; }
    Ref<ModData> GetMod();
    int GetHpTrade(const ShipBase& ship) const;
    void Trade(ShipBase& ship) const;

    void OnLoad() override;

private:
    bool oneTimeModLoadable_ = true;
};

class MysteryStationPopup : public AngelPopup {
public:
    Need<Image> modIcon;
    Need<Text> modName, modDescription, hpTrade;
    Need<ButtonBase> acceptButton, rejectButton;
    FIELDS(AngelPopup, modIcon, modName, modDescription, hpTrade, acceptButton, rejectButton)

    void OnCreate() override;

protected:
    void OnShow() override;

private:
    void Accept();
    Ref<ModData> modData_;
};

class WaveMysteryStationCondition : public WaveCondition {
public:
    FIELDS(WaveCondition)

protected:
    bool CheckCondition(const ShipBase& ship) const override;
    Ref<Frame> Open() const override;
};
