/*
 * Checks how drop rules turn defeated enemies into pickups, and what the pickups give when the
 * ship takes them. Drops starts a campaign run and empties its first wave. Its tests then change
 * the rules and the wave's budgets directly, or place a pickup themselves, and count what lies in
 * the game loader or what has reached the inventory. LastBoss instead lets an AutoPilot play the
 * last wave of a zone until the result popup lists the loot.
 */
#include "checks.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_level.h"
#include "combat/ship/ship_stat.h"
#include "economy/inventory.h"
#include "economy/item_view.h"
#include "hangar/gear_inventory.h"
#include "pilot/auto_pilot.h"
#include "runs/campaign/basic_wave.h"
#include "runs/drops/drop_data.h"
#include "runs/hud/result_popup.h"
#include "runs/waves.h"
#include "ui/frames/layers.h"

// Pickups in the first wave of a campaign run. The wave's own enemies are removed.
class Drops : public Runs {
protected:
    Drops() {
        // The zone may begin with a wave of traps.
        std::erase_if(ConquerorData::Instance()->zoneDatas[0].waveDatas,
                      [](const auto& wave) { return !dynamic_cast<BasicConquerorWaveData*>(&*wave); });
        Begin();
        EXPECT_TRUE(Until(20, [&] { return run->gameLoader->EnemyCount() > 0; }));
        // The ship stops firing and the enemies go, so that the pickups a test counts come from
        // its own calls.
        run->Ship()->shipAttack->ChangeStateShot(false);
        run->gameLoader->DespawnAllEnemy(true);
    }
    size_t Lying() const { return run->gameLoader->drops.size(); }
    // Returns the first rule of this type, and an empty Ref if there is none. It is the rule that
    // DropData holds and not a copy, so a change to it affects the running game.
    template <class T> Ref<T> Rule() const {
        for (const Ref<BaseDrop>& rule : DropData::Current().conquerorDrops)
            if (auto* found = dynamic_cast<T*>(rule.Find()))
                return found;
        return {};
    }
    // Spawns a pickup without going through a drop rule. No frame passes in here, so the caller
    // can still set hp or numberChip before the ship can take it.
    template <class T> T& Drop(std::string_view path, Vec2 place) {
        Ref<T> drop = run->gameLoader->SpawnDropItem<T>(LoadTemplate<T>(path), place);
        drop->Initalize();
        return *drop;
    }
    static int Coins() { return Inventory::Instance()->GetItem(ItemId::Coin).a; }
};

// The chance of 100 and the range from 4 to 4 make each drop certain. From the budget of 5, the
// first elite takes 4, the second gets the 1 that is left, and the third gets nothing.
TEST_F(Drops, StopWhenTheWavesBudgetIsUsedUp) {
    Ref<WrenchDrop> rule = Rule<WrenchDrop>();
    rule->probabilityDropData = {{EnemyType::Elite, 100}};
    rule->numberDropDatas = {{EnemyType::Elite, WrenchType::Normal, {4, 4}}};
    run->Mode().Budgets()->wrench = {5, 0};
    rule->Droping({}, EnemyType::Normal);
    EXPECT_EQ(Lying(), 0u) << "that rank has no row";
    rule->Droping({}, EnemyType::Elite);
    EXPECT_EQ(Lying(), 4u);
    rule->Droping({}, EnemyType::Elite);
    EXPECT_EQ(Lying(), 5u);
    rule->Droping({}, EnemyType::Elite);
    EXPECT_EQ(Lying(), 5u);
}

// The field's middle is at x = 0, so the wrench starts beyond the right edge, and one frame must
// be enough to bring it inside.
TEST_F(Drops, FallInViewAlsoWhenTheEnemyDiedBesideTheScreen) {
    const Transform& wrench = Drop<WrenchDropController>("pickups/wrench", {14, 5}).transform;
    AdvanceFrame();
    EXPECT_LT(wrench.Position().x, ConfigIngameData::borderW / 2);
}

// The carrier stays at 0 health for several frames. The budget of 9 has room for a second drop, so
// dropping twice would show as 4 icons instead of 2.
TEST_F(Drops, AnEnemyDropsItsCoinsOnlyOnce) {
    ChipDrop& rule = *DropData::Current().conquerorChipDrop;
    rule.probabilityDropData = {{EnemyType::Normal, 100}};
    rule.numberIconDropDatas = {{EnemyType::Normal, {2, 2}}};
    run->Mode().Budgets()->icon = {9, 0};
    auto carrier = run->gameLoader->SpawnEnemy(LoadTemplate<EnemyBase>("enemies/e05-normal"), {0, 5});
    carrier->Initialize();
    carrier->canDropChip = true;
    carrier->characterHealth->SetCurrentHp(0);
    AdvanceFrames(3);
    EXPECT_EQ(run->Mode().Budgets()->icon.spawned, 2);
}

// The thousand must be exceeded, not just reached: 1000 points bring nothing, the 1001st brings
// the first piece, and at 2000 the second is still to come.
TEST_F(Drops, EveryThousandDropPointsBringAPieceOfGear) {
    DropData::Instance();
    run->Mode().dropable = true;
    run->Mode().AddDropPoint({}, 1000);
    EXPECT_EQ(Lying(), 0u);
    run->Mode().AddDropPoint({}, 1);
    EXPECT_EQ(Lying(), 1u);
    run->Mode().AddDropPoint({}, 999);
    EXPECT_EQ(Lying(), 1u);
}

// The coins are counted once before both rounds. The first round adds 3 coins and 3 experience.
// The trial adds 3 experience again, 6 in total, but leaves the coins where they were.
TEST_F(Drops, CoinsGiveExperienceAndInATrialNothingElse) {
    const ShipBase& ship = *run->Ship();
    int coins = Coins();
    for (bool trial : {false, true}) {
        run->isTrial = trial;
        Drop<ChipDropController>("pickups/coin", {0, 5}).numberChip = 3;
        EXPECT_TRUE(Until(5, [&] { return Lying() == 0; }));
        EXPECT_EQ(Coins(), coins + 3);
        EXPECT_EQ(ship.shipLevel->totalEXP, trial ? 6 : 3);
    }
}

// hp is a percentage of the maximum: 10 percent of 995 is 99.5, so 500 becomes 600. The second
// wrench starts far below the ship and must vanish without healing.
TEST_F(Drops, WrenchesHealAndDisappearBelowTheField) {
    ShipBase& ship = *run->Ship();
    ship.shipStat->maxHP.SetBaseValue(995);
    ship.characterHealth->SetCurrentHp(500);
    Drop<WrenchDropController>("pickups/wrench", ship.transform.Position()).hp = 10;
    AdvanceFrames(3);
    EXPECT_EQ(Lying(), 0u);
    EXPECT_EQ(ship.characterHealth->CurrentHp(), 600) << "99.5 is rounded up to 100";

    Drop<WrenchDropController>("pickups/wrench", {9, -15}).hp = 10;
    EXPECT_TRUE(Until(10, [&] { return Lying() == 0; }));
    EXPECT_EQ(ship.characterHealth->CurrentHp(), 600);
}

TEST_F(Drops, MaterialsAndRerollsGoToTheInventory) {
    auto owned = [](int id) { return Inventory::Instance()->GetItem(id).a; };
    const int materials = owned(ItemId::WeaponMaterial), rerolls = owned(ItemId::Reroll);
    const Vec2 place = run->Ship()->transform.Position();
    Drop<ItemDropController>("pickups/material", place)
        .SetItem(ItemDatabase::TryGetItem(ItemId::WeaponMaterial), 3);
    Drop<RerollDropController>("pickups/reroll", place);
    AdvanceFrames(3);
    EXPECT_EQ(owned(ItemId::WeaponMaterial), materials + 3);
    EXPECT_EQ(owned(ItemId::Reroll), rerolls + 1);
}

// Check reports the empty table, but DropOne can be called without it and then has to cope with
// having nothing to choose from.
TEST_F(Drops, RulesWithEmptyTablesAreRefusedAndDropNothing) {
    Rule<WrenchDrop>()->valueWrenchs.clear();
    Rule<MaterialDrop>()->materialCollector->items.clear();
    Rule<GearDrop>()->gearCollector->items.clear();
    for (const Ref<BaseDrop>& rule :
         std::vector<Ref<BaseDrop>>{Rule<WrenchDrop>(), Rule<MaterialDrop>(), Rule<GearDrop>()}) {
        EXPECT_THROW(rule->Check(), BadData);
        rule->DropOne({}, EnemyType::Miniboss);
    }
    EXPECT_EQ(Lying(), 0u);
}

// The last wave of each zone. The pilot plays it, and waits for the pickups in the lower third of the screen.
class LastBoss : public Runs, public testing::WithParamInterface<int> {};

// The earlier waves are erased before Begin, so the run starts with the boss. The zone needs at
// least one wave for this.
TEST_P(LastBoss, LootReachesAShipAtTheBottomAndIsListed) {
    ConquerorData::Instance()->currentZoneIndex = GetParam();
    auto& waves = ConquerorData::Instance()->zoneDatas[size_t(GetParam())].waveDatas;
    waves.erase(waves.begin(), waves.end() - 1);
    const size_t gearBefore = GearInventory::Instance()->GearItems().size();
    Begin();
    ASSERT_TRUE(Until(20, [&] { return run->gameLoader->EnemyCount() > 0; }));
    run->Ship()->shipHitbox->invulnerableCheat = true;
    AutoPilot pilot;
    int frames = 0;
    float tookGearAt = 100;
    ASSERT_TRUE(Until(60, [&] {
        // After 480 frames, or 8 seconds, the enemies are killed in each frame, so the test
        // doesn't depend on the pilot winning the fight.
        if (++frames > 8 * 60)
            KillAll();
        // This is noted until the inventory grows, so it ends as the ship's height just before it
        // took the gear. The start value of 100 would fail the check below.
        if (run->Ship() && GearInventory::Instance()->GearItems().size() == gearBefore)
            tookGearAt = run->Ship()->transform.Position().y;
        pilot.Play(run->Ship());
        return IsOver();
    }));
    // The middle of the field is at y = 0. Its lower third ends a third above the bottom edge, and
    // -1/2 + 1/3 is -1/6 of the height.
    EXPECT_LT(tookGearAt, -ConfigIngameData::borderH / 6);
    EXPECT_EQ(GearInventory::Instance()->GearItems().size(), gearBefore + 1);

    Ref<ResultPopup> result = PopupHUD::Instance()->GetActiveFrame<ResultPopup>();
    result->OnCloseButtonClicked(); // the first tap shows everything
    int coins = 0, materials = 0, gear = 0;
    // The conditional picks the sum that a row's amount is added to: coins by their id, other ids
    // below 1000 as materials, and the rest as gear.
    for (const Ref<ItemView>& row : result->itemCollection->Rows())
        (row->Model.id == ItemId::Coin ? coins
         : row->Model.id < 1000        ? materials
                                       : gear) += row->Model.amount;
    EXPECT_GT(coins, 0);
    EXPECT_EQ(materials, 3);
    EXPECT_EQ(gear, 1);
    AdvanceSeconds(1);
    Photograph("result-loot");
}
INSTANTIATE_TEST_SUITE_P(Zones, LastBoss, testing::Range(0, ConquerorData::TotalZone));
