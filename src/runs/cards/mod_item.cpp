/*
 * Claiming applies the card once, whatever the amount, and does nothing when there is no ship or
 * card.
 */
#include "runs/cards/mod_item.h"
#include "mods/chosen_mods.h"
#include "runs/game_controller.h"
#include "runs/hud/combat_panel.h"

ASSET(ModItem);

void ModItem::Claim(int, std::string_view) {
    auto run = GameController::Instance();
    if (Ref<ShipBase> ship = run->Ship(); ship && mod) {
        mod->ApplyTo(*ship);
        run->Combat()->showModInfo->AddModInfor(mod);
    }
}
