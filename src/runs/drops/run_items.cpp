/*
 * Gives each item its effect at the moment of the claim. Coins, gems and materials are booked in
 * the inventory, while experience goes to the account and healing to the ship.
 */
#include "runs/drops/run_items.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_stat.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "runs/game_controller.h"

ASSET(ChipIG);
ASSET(GemIG);
ASSET(MaterialIG);
ASSET(EXPItem);
ASSET(HealItem);

static void Give(int id, int amount, std::string_view position) {
    GameController::Instance()->AddClaimedItem(id, amount);
    Inventory::Instance()->Add(id, amount, position);
}

void ChipIG::Claim(int amount, std::string_view position) {
    // Without a ship the coins are dropped altogether: neither the inventory nor the list of
    // claimed items gets them.
    if (Ref<ShipBase> ship = GameController::Instance()->Ship()) {
        ship->AddChip(amount);
        Give(ItemId::Coin, amount, position);
    }
}
void GemIG::Claim(int amount, std::string_view position) { Give(ItemId::Gem, amount, position); }

// Open and Claim both forward to this one item, so the random choice is made there.
static Item& AnyMaterial() { return *ItemDatabase::TryGetItem(ItemId::RandomMaterial); }
std::vector<ItemClaim> MaterialIG::Open(int amount) const { return AnyMaterial().Open(amount); }
void MaterialIG::Claim(int amount, std::string_view position) { AnyMaterial().Claim(amount, position); }

void EXPItem::Claim(int amount, std::string_view) { LevelProgressData::Instance()->AddExp(amount); }

void HealItem::Claim(int amount, std::string_view) {
    if (Ref<ShipBase> ship = GameController::Instance()->Ship()) {
        // The cast cuts off the fraction: a share of 0.1 with 255 maximum hit points and one item
        // heals 25.
        int heal = int(percentHeal * float(ship->shipStat->maxHP.Value()) * float(amount));
        ship->shipHealth->AddHpWithHealingEffect(heal, ShipHealth::Healed::BloodSucking);
    }
}
