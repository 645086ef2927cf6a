#pragma once
#include "mods/mod_data.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/collection_displayer.h"

class ItemCollectionDisplayer;

class LevelUpModItem : public View<Ref<ModData>> {
public:
    Need<Image> modIcon;
    Need<ButtonBase> selectButton;
    FIELDS(View<Ref<ModData>>, modIcon, selectButton)
    void Show() override { modIcon->picture = Model->icon; }
};

// The popup's list of unlocked cards. A tap on a card shows its description.
class LevelUpModLayout : public CollectionDisplayer<LevelUpModItem> {
public:
    Need<Object> infoPanel;
    Need<Image> infoIcon;
    Need<Text> modName, modDescription;
    FIELDS(CollectionDisplayer<LevelUpModItem>, infoPanel, infoIcon, modName, modDescription)

    void OnCreate() override;

protected:
    void OnNewRow(LevelUpModItem& item) override;
};

// Announces a new account level, with its reward and the cards that it unlocks. The player already has the
// reward.
class LevelUpPopup : public BasePopup {
public:
    Need<Object> levelGO, levelEffect; // the badge, and the light around it
    Need<Graphic> whiteLevelImage;
    Need<Text> levelText;
    Need<Object> modMenuGO, rewardGO, tabtoHideGO;
    Need<LevelUpModLayout> levelUpModLayout;
    Need<ItemCollectionDisplayer> levelUpRewardLayout;
    float timeShow = 0.2f;  // seconds in which a part of the popup appears
    float deltaShow = 0.2f; // seconds between two items of a list
    FIELDS(BasePopup, levelGO, levelEffect, whiteLevelImage, levelText, modMenuGO, rewardGO, tabtoHideGO,
           levelUpModLayout, levelUpRewardLayout, timeShow, deltaShow)

    // Announces the next new level.
    static Ref<LevelUpPopup> Open();
    // Announces all new levels, one after another.
    static void OpenAll();

    void OnCloseButtonClicked() override;

protected:
    void OnShow() override;

private:
    Routine Story();
    Routine Flash(Ref<Object> list, float seconds);
    Routine ComeIn(Ref<Object> block);
};
