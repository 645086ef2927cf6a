#pragma once
#include "hangar/gear_inventory.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"

// A stat that a piece of gear gives, now and at its next rank.
class GearDetailItemStat : public Component {
public:
    Need<Text> currentValueText, nextValueText;
    Need<Object> arrow;
    Need<Object> background; // marks a stat that a fusion added
    FIELDS(Component, currentValueText, nextValueText, arrow, background)

    void UpdateUI(const RankStat* stat, int rank, float alpha = 1); // without a `stat`, it shows "???"
    void ShowNew(const RankStat& stat, int rank);
};

// The details of a piece of gear, with buttons to equip, unequip or fuse it.
class GearDetailItemPopup : public BasePopup {
public:
    Need<Image> rankIcon, gearFrame, gearIcon;
    Need<Text> rankName, gearDescriptionText, titleNextRankText;
    std::vector<Ref<GearDetailItemStat>> gearDetailItemStats;
    Need<ButtonExplorer> equipButton, fuseButton, chooseButton;
    FIELDS(BasePopup, rankIcon, gearFrame, gearIcon, rankName, gearDescriptionText, titleNextRankText,
           gearDetailItemStats, equipButton, fuseButton, chooseButton)

    // With a `slot`, Equip fills that slot and Fuse is hidden.
    static void Open(const Gear& gear, const Ref<GearSlotData>& slot = {});
    // For gear from a chest. Has no Fuse button, because the fuse screen would open behind the chest's popup.
    static void OpenWon(const Gear& gear);
    // Lets the player choose `gear` as material of a fusion.
    static void OpenToChoose(const Gear& gear, Action<> onChoose);

    void OnCreate() override;

private:
    static GearDetailItemPopup& Present(const Gear& gear);
    void UpdateUI();
    void OnEquip();
    void EquipDrone();
    void EquipIn(const Ref<GearSlotData>& slot);

    Gear data_;
    Ref<GearSlotData> slot_;
    Action<> onChoose_;
};
