/*
 * Checks that a card's record can be cloned without ties to the original, that the reflective
 * shield switches off the bubble and the energy shield, and that lives stop at zero.
 */
#include "combat/shield.h"
#include "combat/ship/ship_hitbox.h"
#include "enemies/arena.h"
#include "mods/hit_mods.h"
#include "mods/shields/energy_shield_manager.h"
#include "mods/shields/reflective_shield_manager.h"
#include "mods/take.h"

TEST_F(Arena, AClonedRecordHasTheSameStatsAndIsIndependent) {
    Take(*ship, "burn-shot");
    auto burn = ship->shipSkill->GetModInfor<BurnShotModInfor>();
    // One take counts as one stack, so a limit of 1 is reached and a limit of 2 isn't.
    EXPECT_TRUE(ship->shipSkill->IsLimitApply(ship->shipSkill->mods.back(), 1));
    EXPECT_FALSE(ship->shipSkill->IsLimitApply(ship->shipSkill->mods.back(), 2));
    burn->Upgrade();
    burn->duration.AddModifier({2, StatModType::Flat});

    auto clone = std::dynamic_pointer_cast<BurnShotModInfor>(burn->Clone());
    ASSERT_TRUE(clone);
    EXPECT_EQ(clone->currentStack, 2);
    EXPECT_FLOAT_EQ(clone->duration.Value(), burn->modData->duration + 2);
    // The first call goes from 2 to 1 and the second changes nothing; the original keeps its 2.
    clone->Downgrade();
    clone->Downgrade();
    EXPECT_EQ(clone->currentStack, 1) << "never below one";
    EXPECT_EQ(burn->currentStack, 2);
}

TEST_F(Arena, TheReflectiveShieldCanReplaceTheOthers) {
    ShipHitbox& hitbox = *ship->shipHitbox;
    // -1 sets no end, so the bubble can't simply have run out when it is checked.
    hitbox.TurnOnProtectShield(-1);
    hitbox.energyShieldManager->EnableEnergyShield(100, 0, 1);
    TurnOnReflectiveShield(hitbox);
    AdvanceSeconds(2);
    EXPECT_FALSE(hitbox.protectShieldManager->object.Active());
    EXPECT_FALSE(hitbox.energyShieldManager->object.Active());
    EXPECT_TRUE(hitbox.reflectiveShieldManager->object.Active());
}

TEST_F(Arena, LivesNeverFallBelowZero) {
    ship->shipLives = 1;
    ship->SubLives();
    ship->SubLives();
    EXPECT_EQ(ship->shipLives, 0);
}
