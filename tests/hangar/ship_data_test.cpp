/*
 * Enhances the current ship and expects the player's damage to rise without a reload or refresh in
 * between.
 */
#include "hangar/ship_data.h"
#include "combat/ship/player_stat_manager.h"
#include <gtest/gtest.h>

TEST(ShipData, AnEnhancedShipIsStrongerAtOnce) {
    Ref<PlayerStatManager> player = PlayerStatManager::Instance();
    int damage = player->damage.Value();
    ASSERT_TRUE(ShipData::Instance()->GetCurrentShip()->Enhance());
    EXPECT_GT(player->damage.Value(), damage);
}
