#pragma once
#include "economy/item.h"
#include "ui/widgets/collection_displayer.h"

// Shows an item's picture and its amount.
class ItemView : public View<ItemClaim> {
public:
    Need<Image> icon;
    Need<Text> amount;
    // The frame around the icon; optional. For gear, GearHardData::ShowOn replaces it with the frame of the
    // gear's rank.
    Picture frame;
    FIELDS(View<ItemClaim>, icon, amount, frame)
    void Show() override;
};

class ItemCollectionDisplayer : public CollectionDisplayer<ItemView> {
public:
    FIELDS(CollectionDisplayer<ItemView>)
};
