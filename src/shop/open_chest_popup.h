#pragma once
#include "services/rate_us_data.h"
#include "shop/chest_item.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"
#include "ui/widgets/white_frame_effect.h"

using Gear = std::shared_ptr<GearSoftData>;

// A tile that shows a piece of gear, when the player has opened ten chests at once. A tap on the tile opens the
// gear's details. A tile without gear is invisible, but keeps its place.
class SimpleOpenChestGearDisplayer : public View<Gear> {
public:
    Need<Image> imgIcon, imgBorder;
    Need<Object> effects; // glow and sparkles of Elite and Legend gear
    TweenAnimation showAnim;
    Need<WhiteFrameEffect> whiteFrame;
    Need<ButtonBase> btnGearInfo;
    FIELDS(View<Gear>, imgIcon, imgBorder, effects, showAnim, whiteFrame, btnGearInfo)

    void OnCreate() override;
    void OnDisable() override;
    void Show() override;

private:
    // The piece for which the tile has already flashed. The tile flashes only once for each piece.
    Gear revealed_;
};
class SimpleOpenChestGearCollectionDisplayer : public CollectionDisplayer<SimpleOpenChestGearDisplayer> {
public:
    FIELDS(CollectionDisplayer<SimpleOpenChestGearDisplayer>)
};

// Shows a bought chest until it is tapped, and then the gear that was in it.
class OpenChestPopup : public BasePopup {
public:
    Need<Object> chestView, gearView, gearsView; // only one of them is shown at a time
    Need<Puppet> skeIconChest;
    Need<ButtonBase> btnTapOpen;
    Need<Object> txtTapOpen, title;
    Need<Image> imgBorder, imgIcon, imgType;
    Need<Text> txtName, txtType, txtDescription;
    std::vector<Ref<Graphic>> lights;      // in the colour of the chest, or of the gear's rank
    std::vector<Ref<UIParticles>> effects; // sparks around a single piece, in its rank's colour
    TweenAnimation showGear;
    Need<ButtonExplorer> btnOpenAgain, btnOpenAgainByKey;
    Need<SimpleOpenChestGearCollectionDisplayer> simpleGearCollectionDisplayer;
    float deltaShowGears = 0.35f;
    FIELDS(BasePopup, chestView, gearView, gearsView, skeIconChest, btnTapOpen, txtTapOpen, title, imgBorder,
           imgIcon, imgType, txtName, txtType, txtDescription, lights, effects, showGear, btnOpenAgain,
           btnOpenAgainByKey, simpleGearCollectionDisplayer, deltaShowGears)

    // `isPaid`: the chest was paid with gems, so "Open again" costs its `nextPrice`.
    static void Open(const Ref<ChestItem>& chest, std::vector<Gear> gears, bool isPaid = false);

    void OnCreate() override;
    void OnBack() override;

protected:
    void OnHide() override;

private:
    void ShowChest();
    Routine Rattle();
    Routine Reveal();
    void ShowGear(const Gear& gear);
    void Shine(Color light);
    void ShowOpenAgain();
    void OpenAgain();

    Ref<ChestItem> chest_;
    std::vector<Gear> gears_;
    bool isShowSalePrice_ = false;
};
