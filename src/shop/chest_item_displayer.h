#pragma once
#include "shop/chest_item.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

// A chest in the shop. It has one button to open it: with a video if the free opening is ready, otherwise
// with a key, otherwise with gems.
class ChestItemDisplayer : public View<Ref<ChestItem>> {
public:
    Need<Text> txtName, txtDescription, txtSpecialDescription, txtSpecialGearType, txtTimeFree;
    Need<Image> imgIcon, frameIcon, imgLight;
    Need<Object> timeFreeGO, gearSpecialGO, effect;
    Need<ButtonExplorer> btnAds, btnPrice, btnKey;
    FIELDS(View<Ref<ChestItem>>, txtName, txtDescription, txtSpecialDescription, txtSpecialGearType,
           txtTimeFree, imgIcon, frameIcon, imgLight, timeFreeGO, gearSpecialGO, effect, btnAds, btnPrice,
           btnKey)

    void OnCreate() override;
    void Show() override;

private:
    void ShowButton();
    Routine CountDown();
    void Open(bool isPaid);
    void OpenByAds();
    void OpenByPrice();
    void OpenByKey();
};

class ChestItemCollectionDisplayer : public CollectionDisplayer<ChestItemDisplayer> {
public:
    FIELDS(CollectionDisplayer<ChestItemDisplayer>)
};
