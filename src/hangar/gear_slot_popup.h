/*
 * Declares the popups for gear slots and gear materials, plus the small view that shows one
 * material. Each popup is opened through its static Open, which receives what it shows. The two
 * slot popups keep a reference to the slot in data_, so their handlers can work on it after Open
 * has returned.
 */
#pragma once
#include "hangar/gear_panel.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/lockbar_notify.h"

// Shows a slot: its gear, what its level gives, and the price of the next level.
class GearSlotItemDetailPopup : public BasePopup {
public:
    Need<Image> mainIcon, frameIcon, materialIcon;
    Need<Text> levelSlotText, currentlevelText, nextlevelText, currentDescriptionText, nextDescriptionText,
        materialText, enhanceNotEnoughLevelText;
    Need<ButtonExplorer> assignButton, enhanceButton;
    Need<Object> nextLevelGO, materialGO, footerMaxLevel, enhanceNotEnoughLevelGO;
    TweenAnimation levelUp;
    Need<UIParticles> enhanceEffect;
    Need<LockbarNotify> lockbarNotify;
    FIELDS(BasePopup, mainIcon, frameIcon, materialIcon, levelSlotText, currentlevelText, nextlevelText,
           currentDescriptionText, nextDescriptionText, materialText, enhanceNotEnoughLevelText, assignButton,
           enhanceButton, nextLevelGO, materialGO, footerMaxLevel, enhanceNotEnoughLevelGO, levelUp,
           enhanceEffect, lockbarNotify)

    static void Open(const Ref<GearSlotData>& slot);

    // Runs separately from Open, so handlers added here must read data_ when they are called and
    // not copy it beforehand.
    void OnCreate() override;

protected:
    void OnHide() override;

private:
    void UpdateUI();
    std::string Gives(int level) const;
    void OnEnhanceButtonClick();
    Ref<GearSlotData> data_;
};

// Lists the unequipped gear that fits a slot.
class AssignGearPopup : public BasePopup {
public:
    Need<GearContainer> gears;
    FIELDS(BasePopup, gears)

    static void Open(const Ref<GearSlotData>& slot);

    void OnCreate() override;

private:
    Ref<GearSlotData> data_;
};

// Shows the owned amount of a material. A tap opens its description.
class GearMaterialItemView : public Component {
public:
    Need<Item> data;
    Need<Image> icon;
    Need<Text> valueText;
    FIELDS(Component, data, icon, valueText)
    void OnCreate() override;
    // Refreshes on each enabling, so data must already be set when the object is enabled.
    void OnEnable() override { UpdateUI(); }

private:
    void UpdateUI();
};

// Has no member for the material itself, so the popup can't look the amount up again later through
// a stored item.
class GearMatrialDetailPopup : public BasePopup {
public:
    Need<Image> icon;
    Need<Text> quantity, quantityText, descriptionText;
    FIELDS(BasePopup, icon, quantity, quantityText, descriptionText)
    static void Open(const Item& material);
};
