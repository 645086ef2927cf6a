#pragma once
#include "hangar/gear_panel.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"

// A slot: what it holds, what its level gives, and what the next one costs.
class GearSlotItemDetailPopup : public BasePopup {
public:
    Ref<Image> mainIcon, frameIcon, materialIcon;
    Ref<Text> levelSlotText, currentlevelText, nextlevelText, currentDescriptionText, nextDescriptionText,
        materialText, enhanceNotEnoughLevelText;
    Ref<ButtonExplorer> assignButton, enhanceButton;
    Ref<Object> nextLevelGO, materialGO, footerMaxLevel, enhanceNotEnoughLevelGO;
    TweenAnimation levelUp;
    Ref<UIParticles> enhanceEffect;
    FIELDS(BasePopup, mainIcon, frameIcon, materialIcon, levelSlotText, currentlevelText, nextlevelText,
           currentDescriptionText, nextDescriptionText, materialText, enhanceNotEnoughLevelText, assignButton,
           enhanceButton, nextLevelGO, materialGO, footerMaxLevel, enhanceNotEnoughLevelGO, levelUp,
           enhanceEffect)

    static void Open(const Ref<GearSlotData>& slot);

    void OnCreate() override;

protected:
    void OnHide() override;

private:
    void UpdateUI();
    std::string Gives(int level) const;
    void OnEnhanceButtonClick();
    Ref<GearSlotData> data_;
};

// What else could be in the slot.
class AssignGearPopup : public BasePopup {
public:
    Ref<GearContainer> gears;
    FIELDS(BasePopup, gears)

    static void Open(const Ref<GearSlotData>& slot);

    void OnCreate() override;

private:
    Ref<GearSlotData> data_;
};

// How many of a material there are. A tap tells what it is for.
class GearMaterialItemView : public Component {
public:
    Ref<Item> data;
    Ref<Image> icon;
    Ref<Text> valueText;
    FIELDS(Component, data, icon, valueText)
    void OnCreate() override;
    void OnEnable() override { UpdateUI(); }

private:
    void UpdateUI();
};

class GearMatrialDetailPopup : public BasePopup {
public:
    Ref<Image> icon;
    Ref<Text> quantity, quantityText, descriptionText;
    FIELDS(BasePopup, icon, quantity, quantityText, descriptionText)
    static void Open(const Item& material);
};
