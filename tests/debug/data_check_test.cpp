/*
 * Runs the data checks as tests, proves that they notice a planted mistake, and looks through the
 * raw data files for items that don't exist.
 */
#include "debug/data_check.h"
#include "economy/item.h"
#include "engine/object/files.h"
#include "runs/campaign/basic_wave.h"
#include "runs/campaign/conqueror_data.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

TEST(GameData, HasNoMistakes) {
    // Reports each mistake as a failure of its own, so one run shows them all.
    for (const std::string& wrong : CheckGameData())
        ADD_FAILURE() << wrong;
}

TEST(GameData, AWaveWithAnUnknownSpeciesIsReported) {
    size_t before = CheckGameData().size();
    for (const Ref<ConquerorWaveData>& wave : ConquerorData::Instance()->zoneDatas[0].waveDatas)
        if (auto* fight = dynamic_cast<BasicConquerorWaveData*>(&*wave))
            fight->enemyIds = {1, 99};
    std::vector<std::string> wrong = CheckGameData();
    ASSERT_GT(wrong.size(), before);
    // The changed zone is the first to be checked, so its mistake leads the list.
    EXPECT_NE(wrong[0].find("species 99"), std::string::npos) << wrong[0];
}

// Finds prices and rewards anywhere in a file: {"i": 2, "a": 20} or {"id": 2, "amount": 20}. Their items must
// exist.
static void ExpectItems(const nlohmann::json& node) {
    // An id of 0 is let through without a lookup.
    for (auto [id, amount] : {std::pair("i", "a"), std::pair("id", "amount")})
        if (node.is_object() && node.contains(id) && node.contains(amount) && node[id] != 0 &&
            !ItemDatabase::Constains(node[id]))
            ADD_FAILURE() << "there is no item " << node[id];
    if (node.is_structured())
        for (const nlohmann::json& inner : node)
            ExpectItems(inner);
}

TEST(GameData, NamesOnlyItemsThatExist) {
    for (const auto& file : std::filesystem::recursive_directory_iterator(Files::Assets() + "/data"))
        if (file.path().extension() == ".json") {
            SCOPED_TRACE(file.path());
            std::ifstream in(file.path());
            // The last two arguments make bad JSON throw and allow comments in the files.
            ExpectItems(nlohmann::json::parse(in, nullptr, true, true));
        }
}
