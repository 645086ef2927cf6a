#pragma once
#include "hangar/ability_data.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

class AbilityItemView : public View<Ref<AbilityData>> {
public:
    Ref<Image> imgIcon, imgFrame;
    Ref<Text> txtLevel, abilityName;
    Ref<Object> lockGraphic, unlockGraphic;
    Ref<Object> frameSelect; // lights up while the choice runs
    Ref<ButtonBase> btnSelect;
    TweenAnimation hop, chosen;
    FIELDS(View<Ref<AbilityData>>, imgIcon, imgFrame, txtLevel, abilityName, lockGraphic, unlockGraphic,
           frameSelect, btnSelect, hop, chosen)

    void OnCreate() override;
    void Show() override;
};

// In rows like a honeycomb.
class AbilityCollectionDisplayer : public CollectionDisplayer<AbilityItemView> {
public:
    FIELDS(CollectionDisplayer<AbilityItemView>)
    Ref<AbilityItemView> GetItemView(const AbilityData& ability) const;

protected:
    void OnNewRow(AbilityItemView& item) override;
};

// What an ability does; or what its new level has changed.
class AbilityInfoView : public BasePopup {
public:
    Ref<Image> imgIcon, imgFrame;
    Ref<Text> abilityName, txtLevel, txtStatInfo, abilityPreValue, abilityAfterValue;
    Ref<Object> upgradeInfoBoard, normalInfoBoard, light;
    FIELDS(BasePopup, imgIcon, imgFrame, abilityName, txtLevel, txtStatInfo, abilityPreValue,
           abilityAfterValue, upgradeInfoBoard, normalInfoBoard, light)

    static void Open(const AbilityData& ability, bool isUpgrade = false);
};

// Lasting upgrades. Each purchase raises one of them, and nobody knows which.
class AbilityPanel : public UITweenFrame {
public:
    Ref<AbilityCollectionDisplayer> normalCollectionDisplayer;
    Ref<Object> contentLevelWarning; // nothing to spend: the level that brings something
    Ref<Text> txtLevelWarning;
    Ref<ButtonExplorer> btnUpgrade;
    Ref<Object> halo;
    int numberChoose = 10;      // hops before it stops
    float deltaChoose = 0.08f;  // seconds at the first one
    float acceleration = 0.02f; // and so much longer at each next one
    FIELDS(UITweenFrame, normalCollectionDisplayer, contentLevelWarning, txtLevelWarning, btnUpgrade, halo,
           numberChoose, deltaChoose, acceleration)

    void OnCreate() override;

protected:
    void OnShow() override { LoadData(); }

private:
    void LoadData();
    void OnUpgradeButtonClicked();
    Routine Choose();
};
