#include "runs/offers/resting_ship.h"
#include "combat/play_field.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_move.h"
#include "mods/chosen_mods.h"
#include "runs/game_controller.h"
#include "runs/hud/combat_panel.h"

// Returns null if the run has ended while an offer was open.
static Ref<ShipBase> RunsShip() {
    Ref<ShipBase> ship = GameController::Instance()->Ship();
    if (!ship && GameController::Instance()->State() == GameState::Playing)
        LogError("Ship is null");
    return ship;
}

void RestingShip::Hold(bool holds) {
    if (Ref<CombatPanel> panel = GameController::Instance()->Combat())
        panel->showModInfo->SetWaiting(holds);
    Ref<ShipBase> ship = RunsShip();
    if (!ship)
        return;
    ship->shipAttack->ChangeStateShot(!holds);
    ship->shipMove->LockTouch(holds);
    if (holds)
        ship->shipHitbox->TurnOnInvulnerable(-1, false, {"resting"});
    else
        ship->shipHitbox->TurnOffInvulnerable({"resting"});
}

void RestingShip::SetEffectStatus(bool status) {
    if (Ref<ShipBase> ship = RunsShip()) {
        ship->shipHealth->canHeal = status;
        // In the introduction, the angel visits a dead ship. A dead ship must not show its health bar.
        ship->shipHealth->onShowBar(status && !ship->IsDie());
    }
}

void RestingShip::ComeTo(Vec2 host) {
    if (Ref<ShipBase> ship = RunsShip()) {
        const Vec2 place = ship->transform.Position();
        const bool isFlyingIn = BorderHelper::IsOutBound(place, 0); // true just after a revival
        cacheShipPosition_ = isFlyingIn ? ship->shipMove->appearPos : place;
        ship->shipMove->FlyTo(host);
    }
}

void RestingShip::Return() {
    if (Ref<ShipBase> ship = RunsShip())
        ship->shipMove->FlyTo(cacheShipPosition_);
}
