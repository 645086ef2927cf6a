/*
 * Does the chores between runs by tapping real controls through Hand, while the decisions come
 * from the game's data. OpenTab, Collect and the LookAt functions find the way to a screen, and
 * the errands build on them. DueShip links two errands: VisitShop keeps the gems for the ship that
 * SpendCoins later buys. Nothing is remembered between calls, so an interrupted errand can start
 * again and judge the new state.
 */
#include "pilot/errands.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/toolbar_scaler.h"
#include "engine/ui/control.h"
#include "hangar/ability_panel.h"
#include "hangar/gear_detail_popup.h"
#include "hangar/gear_panel.h"
#include "hangar/gear_slot_popup.h"
#include "hangar/gear_upgrade_panel.h"
#include "hangar/ship_panel.h"
#include "pilot/hand.h"
#include "shop/shop_panel.h"
#include "ui/widgets/button_explorer.h"
#include <functional>

static int AccountLevel() { return LevelProgressData::Instance()->GetCurrentLevel() + 1; }
static bool CanPay(const ItemStack& price) { return Inventory::Instance()->Enough(price); }

// Returns to the panel if it is already open somewhere below the top. Otherwise goes back to the
// first active frame and taps the tab in the toolbar. The toolbar's items must have the order of
// ToolBarType, because the tab's value is the index.
template <class Panel> static Ref<Panel> OpenTab(ToolBarType tab) {
    if (Ref<Panel> open = PanelHUD::Instance()->GetActiveFrame<Panel>()) {
        Hand::BackTo(open);
        return open;
    }
    Hand::BackTo(PanelHUD::Instance()->GetActiveFrames()[0]);
    return Hand::Open<Panel>(ToolbarScaler::Instance()->items[size_t(tab)]->button);
}

// The item must be in the list, because the search result is dereferenced directly. Callers
// therefore first open the list that contains it.
template <class List> static auto RowOf(const Ref<List>& list, const typename List::Item& item) {
    return *std::ranges::find_if(list->Rows(), [&](const auto& row) { return row->Model == item; });
}

// ---- gifts and rewards ------------------------------------------------------------------------------------

// Taps the controls of `way` one after another to open a screen. Taps the `buttons` on this screen until none
// is left.
static void Collect(std::initializer_list<const char*> way, std::initializer_list<const char*> buttons) {
    const Ref<Frame> home = Hand::TopScreen();
    // all_of stops at the first control that is missing. The screens opened up to then are closed
    // by the last BackTo.
    if (std::ranges::all_of(way, Hand::TapIfThere)) {
        const Ref<Frame> screen = Hand::TopScreen();
        // any_of taps only the first button that it finds, so the order of `buttons` is a
        // preference: "claimAllButton" goes before "claimButton". The limit of ten ends the loop
        // if a button stays after its tap, and Showed ends it if the screen closes itself.
        for (int taken = 0; taken < 10 && screen->Showed() && std::ranges::any_of(buttons, Hand::TapIfThere);
             ++taken)
            Hand::BackTo(screen);
    }
    Hand::BackTo(home);
}

void Errands::TakeGifts() {
    Collect({"rookie-login"}, {"claimButton"});
    Collect({"daily-login"}, {"Claim"});
    Collect({"idle"}, {"watchButton"});
    Collect({"packs"}, {"claimButton", "watchButton"});
    Collect({"offer"}, {"buyButton"});
    Collect({"progress"}, {"claimButton"});
}

void Errands::TakeRewards() {
    Collect({"missions", "challenges"}, {"claimButton"});
    Collect({"missions"}, {"claimAllButton", "claimButton"});
    Collect({"season"}, {"claimAllButton", "claimButton"});
}

// ---- the next ship ----------------------------------------------------------------------------------------

struct ShipPlan {
    Ref<ShipInfor> ship;
    int level = 0;           // the level at which the new ship is as strong as the current ship
    int coins = 0, gems = 0; // the price of the ship and of its levels up to `level`
};

// A ship's shown level can't pass the account's level. `currentLevel` counts from 0, so a ship
// with `currentLevel` 4 is shown as level 5 and needs account level 6 for its next upgrade.
static bool CanEnhance(const ShipInfor& ship) {
    return !ship.IsMax() && ship.currentLevel + 1 < AccountLevel();
}

// The best ship that is worth buying now. The new ship and its first upgrades must not cost more than
// kLevelsWorth upgrades of the current ship.
static std::optional<ShipPlan> DueShip() {
    constexpr int kLevelsWorth = 5;
    // The pilot changes to another ship only if it has 5 % more attack, because the current ship often has
    // the better passive bonus.
    constexpr float kSpecial = 1.05f;
    const Ref<ShipInfor> flying = ShipData::Instance()->GetCurrentShip();
    std::optional<ShipPlan> due;
    for (const Ref<ShipInfor>& ship : ShipData::Instance()->datas) {
        if (ship->levels[0].Attack <= flying->levels[0].Attack || !ship->CanUnlock(AccountLevel()))
            continue;
        // Starts at the level that the ship already has, so levels bought earlier cost nothing in
        // the plan.
        ShipPlan plan{ship, ship->currentLevel};
        if (const ItemStack& price = ship->levels[0].Price; !ship->unlocked)
            (price.i == ItemId::Gem ? plan.gems : plan.coins) = price.a;
        // Adds the price of each level that must be bought. If the current ship has 100 attack and
        // the levels of the new one have 90, 98 and 106, the plan goes from level 0 to 2 and pays
        // for levels 1 and 2.
        while (ship->levels[size_t(plan.level)].Attack < kSpecial * flying->Now().Attack)
            plan.coins += ship->levels[size_t(++plan.level)].Price.a;
        // If the next upgrade of the current ship costs 200 coins, the plan may cost up to 1000.
        // Gems aren't limited here, so callers check them. A later ship in `datas` replaces an
        // earlier one.
        if (plan.level < AccountLevel() && plan.coins <= kLevelsWorth * flying->Next().Price.a)
            due = plan;
    }
    return due;
}

// Selects the ship's row, so that the buttons of the returned panel act on this ship.
static Ref<ShipPanel> LookAt(const Ref<ShipInfor>& ship) {
    OpenTab<GearPanel>(ToolBarType::Gears);
    auto panel = Hand::Open<ShipPanel>("Ships");
    Hand::Tap(RowOf(panel->shipContainer, ship)->selectButton);
    return panel;
}

static void EnhanceShip(const Ref<ShipInfor>& ship) {
    auto panel = LookAt(ship);
    Hand::Tap(Hand::Open<ShipEnhancePopup>(panel->enhanceButton)->enhanceButton);
}

// Buys, upgrades and then equips. Looks the ship up again before each tap, because the tap before
// may have left another screen open. After an interruption, DueShip plans only the steps that are
// still left.
static void ChangeShip(const ShipPlan& plan) {
    if (!plan.ship->unlocked)
        Hand::Tap(LookAt(plan.ship)->buyButton);
    for (int level = plan.ship->currentLevel; level < plan.level; ++level)
        EnhanceShip(plan.ship);
    Hand::Tap(LookAt(plan.ship)->equipButton);
}

// ---- the shop ---------------------------------------------------------------------------------------------

static void OpenCrate(const Ref<ButtonBase>& button) {
    const Ref<Frame> shop = Hand::TopScreen();
    Hand::Tap(button);
    Hand::Tap("btnTapOpen");
    Hand::BackTo(shop);
}

void Errands::VisitShop() {
    if (ToolbarScaler::IsLocked(ToolBarType::Shop))
        return;
    auto shop = OpenTab<ShopPanel>(ToolBarType::Shop);
    if (const auto gift = FindControl("watchVideoButton").target; gift && gift->object.Active()) {
        Hand::Tap(gift);
        Hand::BackTo(shop);
    }
    for (const Ref<FreePackButton>& pack : shop->object.AllInChildren<FreePackButton>())
        if (pack->take->object.Active()) {
            Hand::Tap(pack->take);
            Hand::BackTo(shop);
        }
    // Opens crates with keys, or else with ads, until only the price is offered. This loop spends
    // no gems.
    for (const Ref<ChestItemDisplayer>& crate : shop->chestCollection->Rows())
        while (!crate->btnPrice->object.Active())
            OpenCrate(crate->btnKey->object.Active() ? crate->btnKey : crate->btnAds);

    const Ref<ChestItemDisplayer> best = shop->chestCollection->Rows().back();
    // Without a due ship nothing is reserved. If a ship needs 300 gems and the crate costs 100, a
    // crate is opened only while 400 gems are there, so 300 remain.
    const int reserved = DueShip().value_or(ShipPlan()).gems;
    while (CanPay({ItemId::Gem, reserved + best->Model->price.a}))
        OpenCrate(best->btnPrice);
}

// ---- gear -------------------------------------------------------------------------------------------------

static Ref<GearDetailItemPopup> LookAt(const Gear& gear) {
    auto panel = OpenTab<GearPanel>(ToolBarType::Gears);
    // Drone1 and the types after it share one button. Types count from 1 and buttons from 0. The
    // tap filters the list, so that RowOf finds the piece.
    Hand::Tap(panel->gearMenuBar[size_t(std::min(gear->gearTypeSoft, GearType::Drone1)) - 1]->button);
    return Hand::Open<GearDetailItemPopup>(RowOf(panel->gearContainer, gear)->selectButton);
}

// A piece of gear that can be fused, or null. Prefers a piece that the ship wears, because fusing keeps this
// piece.
static Gear GearToFuse() {
    const GearInventory& gears = *GearInventory::Instance();
    Gear key;
    // Takes the first piece that can be fused, but each worn one that follows replaces it. Null
    // ends the loop in TidyGear.
    for (const Gear& gear : gears.GearItems())
        if (!gear->IsMaxRank() && gears.GearHasCombo(gear->id, gear->currentRank) &&
            (!key || gear->isEquiped))
            key = gear;
    return key;
}

static void Fuse(const Gear& key) {
    auto panel = Hand::Open<GearUpgradePanel1>(LookAt(key)->fuseButton);
    // Fills each place of the recipe with the row of the same index.
    for (size_t i = 0; i < panel->places.size(); ++i) {
        Hand::Tap(panel->gearUpgradeItemContainer->Rows()[i]->selectButton);
        Hand::Tap(panel->chooseButton);
    }
    Hand::Open<GearUpgradeSuccesPanel>(panel->upgradeButton);
}

static void WearBest(const Ref<GearSlotData>& slot) {
    const GearInventory& gears = *GearInventory::Instance();
    // Starts with the worn piece, so another one must have a higher rank to replace it, and equal
    // ranks change nothing. Skips pieces that are worn elsewhere, so one drone slot can't take the
    // drone of the other.
    Gear best = slot->ItemEquip();
    for (const Gear& gear : slot->IsDroneSlot() ? gears.GetDrones() : gears.GetGears(slot->gearType))
        if (!gear->isEquiped && (!best || gear->currentRank > best->currentRank))
            best = gear;
    if (best == slot->ItemEquip())
        return;
    Hand::Tap(LookAt(best)->equipButton);
    if (!best->isEquiped) // a popup asks on which side the new drone flies
        Hand::Tap(slot == gears.droneLSlot ? "Left" : "Right");
}

void Errands::TidyGear() {
    // Fuses first, because fusing changes the ranks that WearBest compares.
    while (Gear key = GearToFuse())
        Fuse(key);
    for (const Ref<GearSlotData>& slot : GearInventory::Instance()->Slots())
        WearBest(slot);
}

// ---- coins ------------------------------------------------------------------------------------------------

struct Purchase {
    float gain; // roughly how much stronger the purchase makes the ship, in percent
    int coins;
    // Runs only for the purchase that wins the comparison.
    std::function<void()> buy;
};

// `place` is an index into Slots(), so the panel's gearEquipment must have the same order.
static void EnhanceSlot(size_t place) {
    auto panel = OpenTab<GearPanel>(ToolBarType::Gears);
    Hand::Tap(Hand::Open<GearSlotItemDetailPopup>(panel->gearEquipment[place]->selectButton)->enhanceButton);
}

// Chooses the most gain per coin: 0.8 for 100 coins (0.008) beats 5 for 1000 coins (0.005).
// Doesn't compare prices with the coins owned, because SpendCoins does this.
static std::optional<Purchase> BestPurchase() {
    const UnlockFeature& from = LevelProgressData::Instance()->unlockFeature;
    std::vector<Purchase> all;
    if (auto ship = ShipData::Instance()->GetCurrentShip();
        AccountLevel() >= from.levelUnlockEnhanceShip && CanEnhance(*ship))
        all.push_back({5, ship->Next().Price.a, [ship] { EnhanceShip(ship); }});
    if (auto abilities = AbilityCollectorData::Instance();
        !ToolbarScaler::IsLocked(ToolBarType::Ability) && abilities->CanUpgrade())
        all.push_back({1.2f, abilities->Price().a,
                       [] { Hand::Tap(OpenTab<AbilityPanel>(ToolBarType::Ability)->btnUpgrade); }});
    const auto slots = GearInventory::Instance()->Slots();
    // Besides coins, a slot needs the first item in enhanceRequire. It is checked here, because
    // SpendCoins looks only at coins.
    for (size_t i = 0; i < slots.size() && AccountLevel() >= from.levelUnlockEnhanceGear; ++i)
        if (const GearSlotData& slot = *slots[i];
            slot.IsExist() && slot.EnoughLevel() && !slot.IsMaxLevel() &&
            CanPay(slot.levels[size_t(slot.CurrentLevel())].enhanceRequire[0]))
            all.push_back({slot.gearType <= GearType::Shield ? 0.8f : 0.25f,
                           slot.levels[size_t(slot.CurrentLevel())].priceUpgrade.a, [i] { EnhanceSlot(i); }});
    if (all.empty())
        return {};
    return std::ranges::max(all, {}, [](const Purchase& one) { return one.gain / float(one.coins); });
}

void Errands::SpendCoins() {
    for (;;) {
        // If the gems for the ship are missing, the coins go into upgrades as usual.
        if (std::optional<ShipPlan> plan = DueShip(); plan && CanPay({ItemId::Gem, plan->gems})) {
            if (!CanPay({ItemId::Coin, plan->coins}))
                return; // saves the coins for a new ship
            ChangeShip(*plan);
        }
        const std::optional<Purchase> best = BestPurchase();
        const int before = Inventory::Instance()->Owned(ItemId::Coin);
        // Stops if the best purchase is too expensive, instead of buying a worse one. The coins
        // then add up for the next visit.
        if (!best || before < best->coins)
            return;
        best->buy();
        // Each round must cost coins, or this loop would never end.
        if (Inventory::Instance()->Owned(ItemId::Coin) >= before)
            throw std::runtime_error("a purchase took no coins");
    }
}
