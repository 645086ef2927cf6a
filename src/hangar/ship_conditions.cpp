#include "hangar/ship_conditions.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"

ASSET(ShipRegister);
COMPONENT(ShipNotiListener);

static bool CanBuy(const ShipInfor& ship) {
    return !ship.unlocked && !ship.comingSoon &&
           ship.CanUnlock(LevelProgressData::Instance()->GetCurrentLevel() + 1) &&
           Inventory::Instance()->Enough(ship.levels[0].Price);
}
static bool CanEnhance(const ShipInfor& ship) {
    auto account = LevelProgressData::Instance();
    return ship.unlocked && !ship.IsMax() && ship.currentLevel < account->GetCurrentLevel() &&
           account->GetCurrentLevel() >= account->unlockFeature.levelUnlockEnhanceShip &&
           Inventory::Instance()->Enough(ship.Next().Price);
}

// True if the player can buy or enhance the ship, and hasn't looked at it yet. The screens set `checked` when
// he looks at the ship. This function clears `checked` when he can't buy or enhance the ship any more.
static bool IsNews(ShipInfor& ship, bool ShipInfor::*checked) {
    if (CanBuy(ship) || CanEnhance(ship))
        return !(ship.*checked);
    ship.*checked = false;
    return false;
}
// Like IsNews, but false for a ship that is weaker than the current ship. It compares their attack at the
// first level.
static bool IsWorthwhileNews(ShipInfor& ship, bool ShipInfor::*checked) {
    return IsNews(ship, checked) &&
           ship.levels[0].Attack >= ShipData::Instance()->GetCurrentShip()->levels[0].Attack;
}
// Calls `test` for all ships, also after one has returned true, because `test` also clears their flags.
static bool AnyShip(bool (*test)(ShipInfor&, bool ShipInfor::*), bool ShipInfor::*checked) {
    return std::ranges::count_if(ShipData::Instance()->datas,
                                 [&](const Ref<ShipInfor>& ship) { return test(*ship, checked); }) > 0;
}

#define SHIP_CONDITION(CLASS)                                                                                \
    class CLASS : public ShipCondition {                                                                     \
    public:                                                                                                  \
        FIELDS(ShipCondition)                                                                                \
        bool CheckCondition(const Ref<ShipInfor>& ship) const override;                                      \
    };                                                                                                       \
    ASSET(CLASS);                                                                                            \
    bool CLASS::CheckCondition(const Ref<ShipInfor>& ship) const

SHIP_CONDITION(BuyShipCondition) { return CanBuy(*ship); }
SHIP_CONDITION(EnhanceShipCondition) { return CanEnhance(*ship); }
SHIP_CONDITION(WorthwhileShipCondition) { return IsWorthwhileNews(*ship, &ShipInfor::isOpenChecked); }
CONDITION(AnyWorthwhileShipCondition) { return AnyShip(IsWorthwhileNews, &ShipInfor::isSeeChecked); }

// No badge uses the following conditions yet.
SHIP_CONDITION(OpenSelectShipCondition) { return IsNews(*ship, &ShipInfor::isOpenChecked); }
SHIP_CONDITION(SeeSelectShipCondition) { return IsNews(*ship, &ShipInfor::isSeeChecked); }
CONDITION(AllOpenSelectShipCondition) { return AnyShip(IsNews, &ShipInfor::isOpenChecked); }
CONDITION(AllSeeSelectShipCondition) { return AnyShip(IsNews, &ShipInfor::isSeeChecked); }
CONDITION(EnhanceAnyShipCondition) {
    return std::ranges::any_of(ShipData::Instance()->datas,
                               [](const Ref<ShipInfor>& ship) { return CanEnhance(*ship); });
}
