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

// While nothing can be done with a ship, its `checked` flag is cleared, so that the next chance is news again.
static bool IsNews(ShipInfor& ship, bool ShipInfor::*checked) {
    if (CanBuy(ship) || CanEnhance(ship))
        return !(ship.*checked);
    ship.*checked = false;
    return false;
}
// The same, but not of a ship that begins weaker than the one that is flown: that one has outgrown it.
static bool IsWorthwhileNews(ShipInfor& ship, bool ShipInfor::*checked) {
    return IsNews(ship, checked) &&
           ship.levels[0].Attack >= ShipData::Instance()->GetCurrentShip()->levels[0].Attack;
}
// Every ship is asked, since asking also clears the flags.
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

// No badge uses these yet. The game's badges leave out the ships that the player has outgrown.
SHIP_CONDITION(OpenSelectShipCondition) { return IsNews(*ship, &ShipInfor::isOpenChecked); }
SHIP_CONDITION(SeeSelectShipCondition) { return IsNews(*ship, &ShipInfor::isSeeChecked); }
CONDITION(AllOpenSelectShipCondition) { return AnyShip(IsNews, &ShipInfor::isOpenChecked); }
CONDITION(AllSeeSelectShipCondition) { return AnyShip(IsNews, &ShipInfor::isSeeChecked); }
CONDITION(EnhanceAnyShipCondition) {
    return std::ranges::any_of(ShipData::Instance()->datas,
                               [](const Ref<ShipInfor>& ship) { return CanEnhance(*ship); });
}
