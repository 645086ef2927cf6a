#include "economy/item_view.h"
#include "economy/energy_data.h"
#include "economy/inventory.h"
#include "foundation/event_dispatcher.h"

COMPONENT(ItemView);
COMPONENT(ItemCollectionDisplayer);
COMPONENT(CurrencyView);

void ItemView::Show() {
    if (Ref<Item> item = Model.GetItem())
        icon->picture = item->icon;
    amount->Set(Format("{0}", Model.amount));
}

void CurrencyView::OnEnable() {
    EventDispatcher::AddListener(EventKey::OnInventoryChanged, this, &CurrencyView::Refresh);
    Refresh();
}

void CurrencyView::Refresh() {
    int owned = Inventory::Instance()->GetItem(item).a;
    value->Set(item == ItemId::Energy ? Format("{0}/{1}", owned, EnergyData::Instance()->GetMaxEnergy())
                                      : Format("{0}", owned));
}
