#include "economy/inventory.h"
#include "hangar/ability_data.h"
#include "hangar/gear_inventory.h"
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using Tree = nlohmann::ordered_json;

static void EachValue(Tree& tree, const std::function<void(Tree&)>& call) {
    call(tree);
    if (tree.is_structured())
        for (Tree& value : tree)
            EachValue(value, call);
}

static void AskAbout(IJSONData& data) {
    data.AfterLoad();
    data.ToJSON();
    AbilityCollectorData::Instance()->CanUpgrade();
    for (const Ref<GearSlotData>& slot : GearInventory::Instance()->Slots())
        slot->Enhanceable();
    for (const Gear& gear : GearInventory::Instance()->GetDrones())
        if (Ref<DroneGearHardData> drone = gear->GetDroneData())
            drone->GetHP(gear->currentLevel);
}

// Each value of a player's save in turn becomes something else, and the game goes on with what it makes of it.
TEST(SavedRecords, KeepEverythingAndSurviveAnyDamage) {
    Calendar::StartAt(1'700'000'000);
    Inventory::Instance()->Add(ItemId::Coin, 70);
    GearInventory& gears = *GearInventory::Instance();
    for (auto& [id, slot] : {std::pair(2001, gears.weaponrySlot), std::pair(2401, gears.droneLSlot)}) {
        gears.Add(id, 2);
        slot->EquipItem(gears.GetItem(id));
    }
    for (const SavedRecord* record = SavedRecord::first; record; record = record->next) {
        IJSONData& data = *record->find();
        auto load = [&](const Tree& tree) {
            data.Reset();
            data.FromJSON(*JSONNode::Parse(tree.dump()));
        };
        Tree good = Tree::parse(data.ToJSON().ToString());
        load(good);
        EXPECT_EQ(data.ToJSON().ToString(), good.dump()) << record->section;

        Tree damaged = good;
        EachValue(damaged, [&](Tree& value) {
            Tree right = value;
            for (const char* wrong :
                 {"null", "true", "-1", "1e99", "-1e99", "\"x\"", "[]", "[7]", "{}", R"({"d":[{"l":-5}]})"}) {
                value = Tree::parse(wrong);
                SCOPED_TRACE(std::string(record->section) + " " + damaged.dump());
                ASSERT_NO_THROW(load(damaged));
                ASSERT_NO_THROW(AskAbout(data));
            }
            value = right;
        });
        load(good);
    }
}
