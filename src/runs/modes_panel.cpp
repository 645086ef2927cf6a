/*
 * Shows the attempts, price and prizes of the daily modes, and starts a run. The cards keep no
 * copy of these facts: Refresh reads them from the mode's data, and the cards follow OnNewDay
 * because attempts and material prizes depend on the day. Starting pays first, then sets the mode,
 * then loads the scene.
 */
#include "runs/modes_panel.h"
#include "app/scene_loader.h"
#include "economy/inventory.h"
#include "economy/more_energy_popup.h"
#include "runs/gear/gear_mode_data.h"
#include "runs/material/material_mode_data.h"
#include "ui/frames/layers.h"

COMPONENT(DailyModeFrame);
COMPONENT(MaterialPrize);
COMPONENT(GearPrize);
COMPONENT(ModesPanel);

DailyMode& DailyModeFrame::Data() const {
    if (mode == GameMode::Gear)
        return *GearModeData::Instance();
    // Any mode other than Gear ends up with the material data.
    return *MaterialModeData::Instance();
}

void DailyModeFrame::OnCreate() {
    FactView::OnCreate();
    Follow(EventKey::OnNewDay);
    playButton->onClick.Add(this, &DailyModeFrame::OnPlayGame);
}

void DailyModeFrame::Refresh() {
    remainTurnText->Set(Format("Attempts {0}/{1}", Data().turnRemain, Data().MaxTurn()));
    if (priceText)
        priceText->SetData(Data().Price().a, CurrencyType(Data().Price().i));
    playButton->SetState(Data().turnRemain > 0);
}

void DailyModeFrame::OnPlayGame() {
    const ItemStack price = Data().Price();
    if (!Inventory::Instance()->Enough(price)) {
        PopupHUD::Instance()->Show<MoreEnergyPopup>();
        return;
    }
    // A free mode has an empty price, so nothing is removed.
    if (!price.IsEmpty())
        Inventory::Instance()->Remove(price, "play_material_mode");
    // Must be set before the scene loads, since LoadGamePlayScene isn't told the mode.
    IngameData::currentGameMode = mode;
    SceneLoader::Instance()->LoadGamePlayScene();
}

void DailyPrize::OnCreate() {
    FactView::OnCreate();
    Follow(EventKey::OnNewDay);
}

void DailyPrize::Refresh() { Get<CanvasGroup>()->alpha = CanBeWon() ? 1 : 0.3f; }

bool MaterialPrize::CanBeWon() const {
    const std::vector<ItemClaim>& today = MaterialModeData::Instance()->Today().fullReward;
    // Only the id is compared; the amount doesn't matter.
    return std::ranges::find(today, item, &ItemClaim::id) != today.end();
}
bool GearPrize::CanBeWon() const { return GearModeData::Instance()->GetInfo().CanPay(rank); }
