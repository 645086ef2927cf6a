/*
 * Checks gear, slots, ships and their effect on the player's stats, including what survives saving
 * and loading. The fixture loads the game data and keeps references to the singletons that the
 * tests change. Stats takes a snapshot of the player as plain numbers, so that a test can compare
 * everything before and after a step. Wear adds a piece of gear and equips it in one go. Several
 * tests feed damaged or incomplete saves to the loading code and check what it falls back to.
 */
#include "checks.h"
#include "combat/ship/player_stat_manager.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "hangar/ability_data.h"
#include "hangar/gear_inventory.h"
#include "hangar/ship_data.h"
#include <gtest/gtest.h>

class HangarTest : public testing::Test {
protected:
    PlayerStatManager& player = *PlayerStatManager::Instance();
    GearInventory& gears = *GearInventory::Instance();
    ShipData& ships = *ShipData::Instance();

    HangarTest() { GameData::Load(); }
    // All stats that gear, slots and abilities can change.
    std::vector<float> Stats() const {
        // Everything is turned into float so that snapshots can be compared with ==. Damage comes
        // first, and a test reads it as Stats()[0].
        return {
            float(player.damage.Value()),   float(player.hp.Value()),        player.damageReduction.Value(),
            player.critDamage.Value(),      player.fireRate.Value(),         player.bulletSize.Value(),
            player.recoverHP.Value(),       player.expGain.Value(),          player.chipGain.Value(),
            float(player.critRate.Value()), float(player.dodgeRate.Value()), float(player.maxEnergy.Value())};
    }
    Gear Wear(int id, int rank, const Ref<GearSlotData>& slot) {
        gears.Add(id, rank);
        // Relies on Add putting the new piece at the end of the list.
        slot->EquipItem(gears.GearItems().back());
        return slot->ItemEquip();
    }
};

TEST_F(HangarTest, StatsComeAndGoWithTheGear) {
    std::vector<float> bare = Stats();
    Gear cannon = Wear(2001, 2, gears.weaponrySlot), core = Wear(2205, 4, gears.coreSlot);
    Wear(2102, 3, gears.shieldSlot);
    Wear(2401, 4, gears.droneLSlot); // a drone doesn't change the player's stats
    EXPECT_EQ(cannon->secondStatIds.size(), 3u);
    EXPECT_GT(Stats()[0], bare[0]);
    EXPECT_GE(player.maxEnergy.Value(), 4);

    cannon->Rankup();
    // A piece of rank 2 has three second stats, and the next rank brings a fourth.
    EXPECT_EQ(cannon->secondStatIds.size(), 4u);
    std::vector<float> worn = Stats();
    // Reloading must compute the stats afresh. If it added to the old values, or if rounding
    // errors piled up, the exact comparison after 100 rounds would fail.
    for (int looks = 0; looks < 100; ++looks)
        gears.ReloadStats();
    EXPECT_EQ(Stats(), worn);

    for (const Ref<GearSlotData>& slot : gears.Slots())
        slot->UnEquipItem();
    EXPECT_EQ(Stats(), bare);
    EXPECT_EQ(gears.GetEquipped(GearType::Weapon), nullptr);
}

TEST_F(HangarTest, ThePlayerIsAsStrongAfterTheNextStart) {
    Wear(2001, GearData::Instance()->MaxRank(), gears.weaponrySlot);
    Wear(2401, 0, gears.droneRSlot);
    for (const Ref<GearSlotData>& slot : gears.Slots())
        slot->Levelup();
    AbilityCollectorData::Instance()->Upgrade();
    AbilityCollectorData::Instance()->currentPointUpgrade = 3;
    LevelProgressData::Instance()->AddExp(10);
    LevelProgressData::Instance()->rewards[0].claimed = true;
    ships.GetShipInfor(1)->currentLevel = 9;
    // The level was written straight into the field, which doesn't touch the player's stats, so
    // they are loaded again here.
    player.LoadShipData();
    std::vector<float> before = Stats();
    EXPECT_GT(player.damage.Value(), 162 * 1.04) << "the ship's level and its special";
    auto saved = [] {
        GameData::Save();
        return *Files::Read(Files::Saves() + "/SaveData/PlayerData.dat");
    };
    const std::string file = saved();

    // Resets every saved record in the list, so whatever is right after the next load must have
    // come from the file.
    for (const SavedRecord* record = SavedRecord::first; record; record = record->next)
        record->find()->Reset();
    GameData::Load();
    EXPECT_EQ(Stats(), before);
    // The slot must hold the piece from the inventory again, found by its id.
    EXPECT_EQ(gears.weaponrySlot->ItemEquip(), gears.GetItem(2001));
    EXPECT_EQ(gears.droneRSlot->ItemEquip(), gears.GetItem(2401));
    // Saving what was just loaded gives the same text, so a round trip neither loses nor changes
    // what is saved.
    EXPECT_EQ(saved(), file);
}

TEST_F(HangarTest, SlotsStartAtTheirFirstLevelWhenTheirPartOfTheSaveIsDamaged) {
    ExpectErrors(1);
    const std::vector<float> fresh = Stats();
    Wear(2001, 2, gears.weaponrySlot);
    gears.shieldSlot->Levelup();
    // The gear part is a string where an object belongs. It costs one logged error, and both the
    // worn cannon and the raised slot level have to be gone afterwards.
    Files::Write(Files::Saves() + "/SaveData/PlayerData.dat", R"({"gear":"x"})");
    GameData::Load();
    EXPECT_EQ(Stats(), fresh);
}

TEST_F(HangarTest, GearWhoseSavedTypeIsWrongStaysInItsList) {
    // The type is unknown in the first save and absent in the second. The id has to decide in
    // both: 2001 is a weapon and 2401 a drone.
    const char* wrong[] = {R"({"d":[{"i":2001,"tp":77},{"i":2401,"tp":77}]})",
                           R"({"d":[{"i":2001},{"i":2401}]})"};
    for (const char* save : wrong) {
        gears.FromJSON(*JSONNode::Parse(save));
        EXPECT_EQ(gears.GetGears(GearType::Weapon).size(), 1u) << save;
        EXPECT_EQ(gears.GetDrones().size(), 1u) << save;
    }
}

TEST_F(HangarTest, FindsGearToFuse) {
    auto own = [&](int id, int rank, int copies) {
        while (copies-- > 0)
            gears.Add(id, rank);
    };
    // Three situations: two pieces of rank 1, three of rank 2 and two of rank 0.
    own(2001, 1, 2);
    own(2101, 2, 3);
    own(2301, 0, 2);
    // A fusion takes three equal pieces. GearHasCombo asks whether they are all there, while
    // GearCanCombo is already true with two.
    EXPECT_FALSE(gears.GearHasCombo(2001, 1));
    EXPECT_TRUE(gears.GearCanCombo(2001, 1));
    EXPECT_TRUE(gears.GearHasCombo(2101, 2));
    EXPECT_EQ(gears.GearEquipCanCombo(), nullptr) << "none is equipped";
    for (const Ref<GearSlotData>& slot : {gears.weaponrySlot, gears.shieldSlot, gears.engineSlot})
        slot->EquipItem(gears.GetGears(slot->gearType)[0]);
    // Piece 2101 has a higher rank but is there three times, and 2301 is there twice but has a
    // lower rank, so 2001 is chosen.
    EXPECT_EQ(gears.GearEquipCanCombo()->id, 2001) << "the best piece that the player has exactly twice";
    // Sorts from the highest rank to the lowest: 2101 has rank 2, and 2301 has rank 0.
    gears.SortByRarety();
    EXPECT_EQ(gears.GearItems()[0]->id, 2101);
    EXPECT_EQ(gears.GearItems().back()->id, 2301);
    const int best = GearData::Instance()->MaxRank();
    own(2201, best, 2);
    gears.coreSlot->EquipItem(gears.GetItem(2201));
    EXPECT_EQ(gears.GearEquipCanCombo()->id, 2001) << "a piece of the highest rank can't be fused";
    EXPECT_FALSE(gears.GearCanCombo(2201, best));
}

TEST_F(HangarTest, FusingUsesUpTwoPiecesToImproveAThird) {
    for (int i = 0; i < 3; ++i)
        gears.Add(2001, 1);
    const Gear key = gears.GearItems()[0], worn = gears.GearItems()[1];
    const std::vector<float> plain = Stats();
    gears.weaponrySlot->EquipItem(worn);
    // Three calls that must be refused: no materials, the same piece twice, and the key itself as
    // a material. They must not change anything either, since the fusion below still needs all
    // three pieces.
    EXPECT_FALSE(gears.Fuse(key, {}));
    EXPECT_FALSE(gears.Fuse(key, {worn, worn}));
    EXPECT_FALSE(gears.Fuse(key, {worn, key}));
    // Keeps hold of the pieces after they have left the inventory, so that the same call can be
    // tried again.
    const std::vector<Gear> materials{worn, gears.GearItems()[2]};
    EXPECT_TRUE(gears.Fuse(key, materials));
    EXPECT_FALSE(gears.Fuse(key, materials)) << "the materials are used up";
    EXPECT_EQ(gears.GearItems(), std::vector{key});
    EXPECT_EQ(key->currentRank, 2);
    EXPECT_EQ(key->secondStatIds.size(), 3u);
    // The material was being worn. Fusing it has to empty the slot as well, or the player would
    // keep the stats of a piece that is gone.
    EXPECT_FALSE(gears.weaponrySlot->IsExist());
    EXPECT_EQ(Stats(), plain) << "a used up piece gives no stats";
}

TEST_F(HangarTest, ShipsAreLockedUntilThePlayerGetsThem) {
    // Item 1003 stands for ship 3, so claiming it unlocks that ship and no other.
    ItemClaim{1003, 1}.Claim();
    EXPECT_TRUE(ships.GetShipInfor(3)->unlocked);
    EXPECT_FALSE(ships.GetShipInfor(2)->unlocked);
    EXPECT_FALSE(ships.SetCurrentShip(9));

    // The list is read by position: ship 1 gets level 18 and ship 2 level 19. The chosen ship, 9,
    // doesn't exist, so ship 1 takes its place.
    ships.FromJSON(*JSONNode::Parse(R"({"csp":9,"d":[{"l":18,"u":true},{"l":19,"u":true}]})"));
    EXPECT_FALSE(ships.GetShipInfor(3)->unlocked) << "the save has only two ships";
    EXPECT_EQ(ships.GetCurrentShip()->id, 1) << "there is no ship 9";
    EXPECT_EQ(ships.GetShipInfor(1)->GetIcon().Path(), "battle/player/ship1-1");
    // The evolution changes between the saved levels 18 and 19. Ship 1 still has its first icon
    // and looks towards level 20, while ship 2 already has the second and looks towards 40.
    EXPECT_EQ(ships.GetShipInfor(1)->GetShipEvolution()->Level, 20);
    EXPECT_EQ(ships.GetShipInfor(2)->GetIcon().Path(), "battle/player/ship2-2");
    EXPECT_EQ(ships.GetShipInfor(2)->GetShipEvolution()->Level, 40);

    // The trial ship counts for the stats at once, bounce included. Loading the home scene ends
    // the trial, and both the ship and the stats of before return.
    ships.SetTrial(true, 4);
    EXPECT_EQ(Loadout::Current().TrialAttack(), 190);
    EXPECT_EQ(player.bounce.Value(), 2);
    EventDispatcher::Dispatch(EventKey::OnLoadHomeScene);
    EXPECT_EQ(ships.GetCurrentShip()->id, 1);
    EXPECT_EQ(player.bounce.Value(), 0);
}

TEST_F(HangarTest, AGiftOfAnOwnedShipBecomesItsPrice) {
    const std::vector<ItemClaim> heron{{1003, 1}};
    // The first claim gives the ship itself. From then on it is owned, so the same gift turns into
    // the price of its first level.
    EXPECT_EQ(ItemExtension::Claim(heron)[0].id, 1003);
    const ItemStack price = ships.GetShipInfor(3)->levels[0].Price;
    // Counted after the first claim, so it doesn't contain any price paid out below.
    const int owned = Inventory::Instance()->GetItem(price.i).a;
    const ItemClaim shown = ItemExtension::Claim(heron)[0];
    EXPECT_EQ(shown.id, price.i);
    EXPECT_EQ(shown.amount, price.a);
    heron[0].Claim(); // a pack gives the ship with this call
    // Two payments: one from ItemExtension::Claim and one from the direct call of Claim.
    EXPECT_EQ(Inventory::Instance()->GetItem(price.i).a, owned + 2 * price.a);
}

TEST_F(HangarTest, AnEnhancedShipIsStrongerAtOnce) {
    int damage = player.damage.Value();
    ASSERT_TRUE(ships.GetCurrentShip()->Enhance());
    // No call to LoadShipData here: Enhance itself has to bring the player's stats up to date.
    EXPECT_GT(player.damage.Value(), damage);
}
