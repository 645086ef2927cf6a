#pragma once
#include "economy/item.h"
#include "ui/widgets/collection_displayer.h"

// An item's picture and how many of it.
class ItemView : public View<ItemClaim> {
public:
    Need<Image> icon;
    Need<Text> amount;
    Picture frame; // its own picture; a piece of gear has that of its rank instead. None: it has no frame
    FIELDS(View<ItemClaim>, icon, amount, frame)
    void Show() override;
};

class ItemCollectionDisplayer : public CollectionDisplayer<ItemView> {
public:
    FIELDS(CollectionDisplayer<ItemView>)
};
