#pragma once
#include "hangar/gear_inventory.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"

// A stat that a piece of gear gives, now and at its next rank.
class GearDetailItemStat : public Component {
public:
    Ref<Text> currentValueText, nextValueText;
    Ref<Object> arrow;
    Ref<Object> background; // marks a stat that a fusion added
    FIELDS(Component, currentValueText, nextValueText, arrow, background)

    void UpdateUI(const RankStat* stat, int rank, float alpha = 1); // none: "???"
    void ShowNew(const RankStat& stat, int rank);
};

// All about a piece of gear. It can be put on, taken off, or fused.
class GearDetailItemPopup : public BasePopup {
public:
    Ref<Image> rankIcon, gearFrame, gearIcon;
    Ref<Text> rankName, gearDescriptionText, titleNextRankText;
    std::vector<Ref<GearDetailItemStat>> gearDetailItemStats;
    Ref<ButtonExplorer> equipButton, fuseButton, chooseButton;
    FIELDS(BasePopup, rankIcon, gearFrame, gearIcon, rankName, gearDescriptionText, titleNextRankText,
           gearDetailItemStats, equipButton, fuseButton, chooseButton)

    // With a slot, the gear is chosen for that one.
    static void Open(const Gear& gear, const Ref<GearSlotData>& slot = {});
    static void OpenWon(const Gear& gear); // above a chest, which the fuse screen can't cover
    static void OpenToChoose(const Gear& gear, Action<> onChoose); // as material of a fusion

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
