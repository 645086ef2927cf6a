#pragma once
#include "hangar/gear_detail_popup.h"
#include "hangar/gear_panel.h"

// A piece that can be used up as material of a fusion.
class GearUpgradeItemItem : public GearItemView {
public:
    Need<Object> tick, locked;
    FIELDS(GearItemView, tick, locked)
    void SetTick(bool isChosen, bool isOpen);
};

class GearUpgradeItemContainer : public CollectionDisplayer<GearUpgradeItemItem> {
public:
    FIELDS(CollectionDisplayer<GearUpgradeItemItem>)
    Event<GearUpgradeItemItem&> onSelect;

protected:
    void OnNewRow(GearUpgradeItemItem& item) override {
        item.selectButton->onClick.Add(this, [this, &item] { onSelect(item); });
    }
};

// A frame for one piece on the fuse screen. A tap on a chosen material puts it back into the list.
class GearUpgradePlace : public Component {
public:
    Need<Image> frame, icon;
    Need<Object> empty;
    Picture emptyFrame;
    FIELDS(Component, frame, icon, empty, emptyFrame)
    void Show(const Gear& gear); // null shows an empty frame
};

// The fuse screen: a piece of gear gains a rank and uses up two materials of the same kind and rank.
class GearUpgradePanel1 : public UITweenFrame {
public:
    Need<GearUpgradePlace> result;
    std::vector<Ref<GearUpgradePlace>> places; // the frames of the two materials
    std::vector<Ref<Object>> arrows;
    Need<GearUpgradeItemContainer> gearUpgradeItemContainer;
    Need<Object> choosePanel; // the buttons Choose and Info, beside the tapped piece in the list
    Need<ButtonBase> infoButton, chooseButton, backButton;
    Need<ButtonExplorer> upgradeButton;
    Need<Object> halo;
    FIELDS(UITweenFrame, result, places, arrows, gearUpgradeItemContainer, choosePanel, infoButton,
           chooseButton, backButton, upgradeButton, halo)

    static void Open(const Gear& key);

    void OnCreate() override;

protected:
    void OnHide() override;

private:
    bool IsFull() const { return chosen_.size() >= places.size(); }
    void UpdateUI();
    void OnSelectItem(GearUpgradeItemItem& item);
    void UpgradeClick();
    Gear gearData_, focused_;
    std::vector<Gear> chosen_;
};

// The result of a fusion: the new rank, and the stats before and after.
class GearUpgradeSuccesPanel : public BasePopup {
public:
    Need<Image> frame, icon, oldTag, newTag;
    Need<Text> oldTagName, newTagName;
    std::vector<Ref<Graphic>> lights;
    std::vector<Ref<GearDetailItemStat>> gearDetailItemStats;
    Need<UIParticles> glowEffect;
    Need<Object> tabtoHideGO; // the hint that a tap closes the panel
    FIELDS(BasePopup, frame, icon, oldTag, newTag, oldTagName, newTagName, lights, gearDetailItemStats,
           glowEffect, tabtoHideGO)

    static void Open(const Gear& gear);

protected:
    void OnHide() override;

private:
    void ShowStats(const GearSoftData& gear);
    Routine AwaitReveal();
};
