#pragma once
#include "hangar/gear_inventory.h"
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_base.h"
#include "ui/widgets/collection_displayer.h"

// One cell of a gear grid.
class GearItemView : public View<Gear> {
public:
    Need<Image> icon, frame; // the frame shows the piece's rank
    Need<Object> equippedGO, newGO;
    Need<Object> notification; // shown when the piece can be fused
    Ref<Object> upgradeableGO; // optional: shown when the player could pay for the piece's next level
    Need<ButtonBase> selectButton;
    FIELDS(View<Gear>, icon, frame, equippedGO, newGO, notification, upgradeableGO, selectButton)
    void Show() override;
};

class GearContainer : public CollectionDisplayer<GearItemView> {
public:
    FIELDS(CollectionDisplayer<GearItemView>)
    Event<const Gear&> onSelect;

protected:
    void OnNewRow(GearItemView& item) override;
};

// Shows one of the ship's slots: its gear and its level.
class GearSlotItem : public View<Ref<GearSlotData>> {
public:
    Need<Image> iconGear, bgGear;
    Picture emptyIcon, emptyFrame;
    Need<Text> levelText;
    Need<Object> upgradeableGO;
    Need<ButtonBase> selectButton;
    FIELDS(View<Ref<GearSlotData>>, iconGear, bgGear, emptyIcon, emptyFrame, levelText, upgradeableGO,
           selectButton)

    void OnCreate() override;
    void Show() override;
};

// A tab that selects which type of gear is listed.
class GearMenuBarItem : public Component {
public:
    Need<ButtonBase> button;
    Need<Image> background, icon;
    Need<Text> mainName;
    float width = 183, widthOnFocus = 283;
    FIELDS(Component, button, background, icon, mainName, width, widthOnFocus)
    void SetFocus(bool focus);
};

// The gear tab: the ship with its slots, its attack and hull totals, and the owned gear of one type.
class GearPanel : public UITweenFrame {
public:
    Need<Text> attackValue, hpValue, noItemText;
    Need<Object> backgroundNoItem;
    Need<Image> shipIcon, droneLIcon, droneRIcon;  // the drones are shown beside the ship
    std::vector<Ref<GearSlotItem>> gearEquipment;  // in the order of GearInventory::Slots
    std::vector<Ref<GearMenuBarItem>> gearMenuBar; // a tab for each type of gear; all drones share one
    Need<GearContainer> gearContainer;
    std::vector<Ref<UIParticles>> shipEffects; // the flames, in the order of ShipSkin::flames
    FIELDS(UITweenFrame, attackValue, hpValue, noItemText, backgroundNoItem, shipIcon, droneLIcon, droneRIcon,
           gearEquipment, gearMenuBar, gearContainer, shipEffects)

    void OnCreate() override;

protected:
    void OnShow() override;
    void OnHide() override;
    void OnPause() override { object.SetActive(false); }
    void OnResume() override;

private:
    void UpdateUI();
    void ShowShip();
    void UpdateSlots();
    void UpdateGearContainer();
    void ChangeStatInfor();
    void Count(const Ref<Text>& label, Tween& counting, int& shown, int value);

    size_t cType_ = 0;        // the open tab
    size_t lastLookedAt_ = 0; // the tab of the slot or piece that was opened last; OnShow selects it again
    int oldAttackValue_ = 0, oldHpValue_ = 0;
    Tween countingAttack_, countingHp_;
};
