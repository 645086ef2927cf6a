#include "runs/gear/gear_mode_result_popup.h"
#include "economy/item_view.h"

COMPONENT(GearModeResultPopup);

GearModeResultPopup& GearModeResultPopup::SetGear(std::vector<Gear> won) {
    won_ = std::move(won);
    return *this;
}

void GearModeResultPopup::ListItems(size_t count) {
    ResultPopup::ListItems(count);
    for (const Ref<ItemView>& row : itemCollection->Rows())
        for (const Gear& gear : won_)
            if (gear->id == row->Model.id) {
                row->Get<Image>()->picture = gear->CurrentRaretyData().frame;
                row->icon->picture = gear->GetHardData()->GetIcon(gear->currentRank);
            }
}
