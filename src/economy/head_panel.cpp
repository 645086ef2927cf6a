#include "economy/head_panel.h"
#include "app/sound_manager.h"
#include "economy/currency_view.h"
#include "ui/frames/layers.h"
#include "ui/widgets/flying_items.h"

COMPONENT(HeadPanel);

void HeadPanel::OnStart() {
    for (const Ref<CurrencyView>& view : currencyButtons)
        view->CountFromZero();
}

void HeadPanel::Collect(const ItemClaim& reward, Vec2 from) {
    Ref<HeadPanel> panel =
        HeadHUD::Initialized() ? HeadHUD::Instance()->GetActiveFrame<HeadPanel>() : nullptr;
    if (!panel)
        return;
    for (const Ref<CurrencyView>& view : panel->currencyButtons)
        if (view->itemID == reward.id)
            panel->Fly(reward, from, *view);
}

// The first icon to arrive starts the count.
void HeadPanel::Fly(const ItemClaim& reward, Vec2 from, CurrencyView& to) {
    to.AwaitReward(reward.amount);
    FlyingItems::Fly(reward.GetItem()->icon, reward.amount, object, from, to.itemIcon->transform.Position(),
                     {&to, [&to] {
                          SoundManager::PlayChipTake();
                          to.TakeReward();
                      }});
}
