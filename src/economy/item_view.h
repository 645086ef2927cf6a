#pragma once
#include "economy/item.h"
#include "ui/widgets/collection_displayer.h"

// An item's picture and how many of it.
class ItemView : public View<ItemClaim> {
public:
    Ref<Image> icon;
    Ref<Text> amount;
    FIELDS(View<ItemClaim>, icon, amount)
    void Show() override;
};

class ItemCollectionDisplayer : public CollectionDisplayer<ItemView> {
public:
    FIELDS(CollectionDisplayer<ItemView>)
};
