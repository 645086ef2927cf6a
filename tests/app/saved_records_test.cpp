/*
 * Runs every registered record against a stored save of a player. First the save is completed with
 * sections it lacks, then each section is loaded, written again and compared, and finally each
 * value in it is replaced by wrong ones in turn. The records are the game's shared ones, so each
 * is loaded with good data again before the next is damaged.
 */
#include "economy/inventory.h"
#include "hangar/ability_data.h"
#include "hangar/gear_inventory.h"
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using Tree = nlohmann::ordered_json;

// Visits a value before its children, so a callback that changes a value must restore it before it
// returns.
static void EachValue(Tree& tree, const std::function<void(Tree&)>& call) {
    call(tree);
    if (tree.is_structured())
        for (Tree& value : tree)
            EachValue(value, call);
}

// Uses the loaded values as the game would. The results don't matter, only that nothing throws.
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

static void Load(IJSONData& data, const Tree& tree) {
    // Without the reset, a value left from the previous load could hide one that wasn't read.
    data.Reset();
    data.FromJSON(*JSONNode::Parse(tree.dump()));
}

// Each record must keep all values of a player's save. It must also load if any one of these values is wrong.
TEST(SavedRecords, KeepEveryValueAndLoadWithAnyWrongOne) {
    Calendar::StartAt(1'768'739'505); // the evening on which this save was made
    Tree save = Tree::parse(*Files::Read("tests/pilot/saves/third-week.dat"));
    size_t records = 0;
    for (const SavedRecord* record = SavedRecord::first; record; record = record->next, ++records) {
        IJSONData& data = *record->find();
        data.Reset();
        // Only adds the section if the save is older than the record.
        save.emplace(std::string(record->section), Tree::parse(data.ToJSON().ToString()));
    }
    EXPECT_EQ(save.size(), records) << "the save has a section that no record reads";
    for (const SavedRecord* record = SavedRecord::first; record; record = record->next) {
        IJSONData& data = *record->find();
        // Flattening gives each value its path, so {"d":[{"l":7}]} becomes "/d/0/l" with 7. Values
        // that the record writes in addition aren't compared.
        const Tree saved = save.at(std::string(record->section)), values = saved.flatten();
        Load(data, saved);
        const Tree written = Tree::parse(data.ToJSON().ToString()).flatten();
        for (const auto& [place, value] : values.items())
            EXPECT_EQ(written.value(place, Tree()), value) << record->section << place;
    }
    for (const SavedRecord* record = SavedRecord::first; record; record = record->next) {
        IJSONData& data = *record->find();
        const Tree good = save.at(std::string(record->section));
        Tree damaged = good;
        EachValue(damaged, [&](Tree& value) {
            Tree right = value;
            for (const char* wrong :
                 {"null", "true", "-1", "1e99", "-1e99", "\"x\"", "[]", "[7]", "{}", R"({"d":[{"l":-5}]})"}) {
                value = Tree::parse(wrong);
                SCOPED_TRACE(std::string(record->section) + " " + damaged.dump());
                ASSERT_NO_THROW(Load(data, damaged));
                ASSERT_NO_THROW(AskAbout(data));
            }
            // Keeps the damage to one value at a time and gives EachValue the original children to
            // visit.
            value = right;
        });
        Load(data, good);
    }
}
