/*
 * Fills a tile from its claim; if no item is found, the previous icon stays.
 */
#include "economy/item_view.h"

COMPONENT(ItemView);
COMPONENT(ItemCollectionDisplayer);

void ItemView::Show() {
    if (Ref<Item> item = Model.GetItem())
        icon->picture = item->icon;
    if (frame)
        Get<Image>()->picture = frame;
    amount->Set(Format("{0}", Model.amount));
}
