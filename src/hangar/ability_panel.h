#pragma once
#include "hangar/ability_data.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

class AbilityItemView : public View<Ref<AbilityData>> {
public:
    Need<Image> imgIcon, imgFrame;
    Need<Text> txtLevel, abilityName;
    Need<Object> lockGraphic, unlockGraphic;
    Need<ButtonBase> btnSelect;
    TweenAnimation hop, chosen; // played when the roulette passes the tile, and when it stops on it
    FIELDS(View<Ref<AbilityData>>, imgIcon, imgFrame, txtLevel, abilityName, lockGraphic, unlockGraphic,
           btnSelect, hop, chosen)

    void OnCreate() override;
    void Show() override;
};

// The ability tiles, in a honeycomb grid.
class AbilityCollectionDisplayer : public CollectionDisplayer<AbilityItemView> {
public:
    FIELDS(CollectionDisplayer<AbilityItemView>)
    Ref<AbilityItemView> GetItemView(const AbilityData& ability) const;

protected:
    void OnNewRow(AbilityItemView& item) override;
};

// An ability's info card. After a purchase it shows the old and the new value.
class AbilityInfoView : public BasePopup {
public:
    Need<Image> imgIcon, imgFrame;
    Need<Text> abilityName, txtLevel, txtStatInfo, abilityPreValue, abilityAfterValue;
    Need<Object> upgradeInfoBoard, normalInfoBoard, light;
    Need<Rect> body;
    FIELDS(BasePopup, imgIcon, imgFrame, abilityName, txtLevel, txtStatInfo, abilityPreValue,
           abilityAfterValue, upgradeInfoBoard, normalInfoBoard, light, body)

    static void Open(const AbilityItemView& tile, bool isUpgrade = false);

private:
    void MoveTo(Vec2 position);
};

// The abilities tab. A purchase raises a random ability, and a roulette shows which one.
class AbilityPanel : public UITweenFrame {
public:
    Need<AbilityCollectionDisplayer> normalCollectionDisplayer;
    // Contains the purchase button, its halo and `contentLevelWarning`; hidden when no ability can be raised.
    Need<Object> purchase;
    // Shown when the player has no ability points: says which level gives the next point.
    Need<Object> contentLevelWarning;
    Need<Text> txtLevelWarning;
    Need<ButtonExplorer> btnUpgrade;
    Need<Object> halo;
    int numberChoose = 10;      // how many times the roulette's highlight hops before it stops
    float deltaChoose = 0.08f;  // seconds between the first and the second hop of the roulette's highlight
    float acceleration = 0.02f; // each pause between two hops is this many seconds longer than the one before
    FIELDS(UITweenFrame, normalCollectionDisplayer, purchase, contentLevelWarning, txtLevelWarning,
           btnUpgrade, halo, numberChoose, deltaChoose, acceleration)

    void OnCreate() override;

protected:
    void OnShow() override { LoadData(); }

private:
    void LoadData();
    void OnUpgradeButtonClicked();
    Routine Choose();
};
