/*
 * Counts all currencies up from zero when the head panel starts, and later sends the icons of a
 * reward to the counter with the same item id. The counter holds the reward back during the flight
 * and releases it on arrival.
 */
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

bool HeadPanel::Collect(const ItemClaim& reward, Vec2 from) {
    Ref<HeadPanel> panel =
        HeadHUD::Initialized() ? HeadHUD::Instance()->GetActiveFrame<HeadPanel>() : nullptr;
    if (!panel)
        return false;
    auto counter = std::ranges::find_if(
        panel->currencyButtons, [&](const Ref<CurrencyView>& view) { return view->itemID == reward.id; });
    if (counter == panel->currencyButtons.end())
        return false;
    panel->Fly(reward, from, **counter);
    return true;
}

// The counter begins to count when the first icon arrives.
void HeadPanel::Fly(const ItemClaim& reward, Vec2 from, CurrencyView& to) {
    // This must come before the flight, or the counter would already include the reward while its
    // icons are on the way.
    to.AwaitReward(reward.amount);
    FlyingItems::Fly(reward.GetItem()->icon, reward.amount, object, from, to.itemIcon->transform.Position(),
                     {&to, [&to] {
                          SoundManager::PlayChipTake();
                          to.TakeReward();
                      }});
}
