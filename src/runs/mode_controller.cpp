/*
 * Turns drop points into gear events, tells a mode's routines when to wait, and closes the run.
 * Finish keeps a fixed order: it pays the coin bonus, stops the routines, clears the field and
 * then reports the currency. The run's state is read from gameManager, which must be set first.
 */
#include "runs/mode_controller.h"
#include "app/scene_loader.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_stat.h"
#include "economy/inventory.h"
#include "foundation/event_dispatcher.h"
#include "runs/game_controller.h"
#include "runs/hud/combat_panel.h"
#include "services/tracking.h"
#include "ui/frames/layers.h"

Ref<CombatPanel> ModeController::OpenCombatPanel() const {
    return IngameHUD::Instance()->Show<CombatPanel>();
}

int ModeController::GetChipInChest(EnemyType, int) const { return 0; }

void ModeController::AddDropPoint(Vec2 position, int point) {
    if (point <= 0 || !dropable)
        return;
    dropPoint_ += point;
    if (dropPoint_ > maxDropPoint) {
        // The rest carries over: 990 points plus 30 make 1020, which sends one event and leaves
        // 20.
        dropPoint_ -= maxDropPoint;
        EventDispatcher::Dispatch(EventKey::OnEnoughDropPoint{position});
    }
}

bool ModeController::IsPaused() const {
    GameState state = gameManager->State();
    return gameManager->IsOver() || (state != GameState::Playing && state != GameState::Revive);
}
Routine ModeController::WhilePlaying() {
    // Unlike IsPaused, this also holds back during Revive.
    while (gameManager->State() != GameState::Playing || gameManager->IsOver())
        co_await NextFrame();
}

void ModeController::AddPassExp(int points) {
    Inventory::Instance()->Add(ItemId::PassExp, points);
    EventDispatcher::Dispatch(EventKey::OnPassExpChanged, points);
}
void ModeController::GoHome() { SceneLoader::Instance()->LoadHomeScene(); }

// The bonus is rounded up: 0.25 on 210 coins is 52.5 and pays 53.
void ModeController::Finish() {
    // Pays only the bonus. The coins themselves were paid when the ship picked them up.
    if (Ref<ShipBase> ship = gameManager->Ship())
        chipGain_ = int(std::ceil(ship->shipStat->chipGain.Value() * float(ship->chipCollection)));
    Inventory::Instance()->Add(ItemId::Coin, chipGain_);
    // The routines stop before the field is cleared, so that none of them spawns into it again.
    gameManager->StopRoutines();
    StopRoutines();
    gameManager->gameLoader->DeSpawnAll();
    // The collected coins don't include the bonus, so it is added to their entry; gems are
    // reported unchanged.
    for (const ItemStack& claimed : gameManager->ItemClaimedCollector())
        if (claimed.i == ItemId::Coin || claimed.i == ItemId::Gem)
            Tracking::TrackingEventCurrencyChange(
                claimed.i, claimed.a + (claimed.i == ItemId::Coin ? chipGain_ : 0), true, "drop_ingame");
}
