// The conditions of the shop tab's badge.
#include "economy/inventory.h"
#include "foundation/game_action.h"
#include "shop/shop_data.h"

class CheckContainKeyCondition : public GameCondition {
public:
    std::vector<int> itemKeys;
    FIELDS(GameCondition, itemKeys)
    bool CheckCondition() const override {
        return std::ranges::any_of(itemKeys,
                                   [](int key) { return Inventory::Instance()->GetItem(key).a > 0; });
    }
};
ASSET(CheckContainKeyCondition);

// True if the shop has something free: a chest, the free items of the day, or the free coin pack if the
// player hasn't taken it today.
CONDITION(CheckFreePackinShopCondition) {
    const ShopData& shop = *ShopData::Instance();
    auto untouched = [](const Ref<ChipPackItem>& pack) {
        return pack->isFree && pack->TurnsLeft() >= pack->maxTurn;
    };
    return shop.normalChest->IsGetFreeReady() || shop.eliteChest->IsGetFreeReady() ||
           shop.dailyFree.Claimable() || std::ranges::any_of(shop.chips.packs, untouched);
}
