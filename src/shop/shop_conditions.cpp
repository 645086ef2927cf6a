// What the shop's badge asks.
#include "economy/inventory.h"
#include "foundation/game_action.h"
#include "services/ads_manager.h"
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

CONDITION(CheckFreePackinShopCondition) {
    const ShopData& shop = *ShopData::Instance();
    const bool forVideo = shop.normalChest->IsGetFreeReady() ||
                          std::ranges::any_of(shop.chips, [](const auto& pack) { return pack->HasFree(); });
    return shop.dailyFreeDay.IsOver() || shop.eliteChest->IsGetFreeReady() ||
           (forVideo && AdsManager::HasRewardVideo());
}
