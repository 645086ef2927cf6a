/*
 * Runs the Python balance model in child processes and checks what it prints and which files it
 * writes. One test evaluates single formulas in tools/balance and compares them with results of
 * the game's own classes. The others work on a copy of the model, its data and the templates under
 * the saves folder: they edit files there, or pass Run some lines of Python that change the
 * tables, and then look at the output. Run puts tables.py back afterwards, but the assets that the
 * model has written stay as they are for the next Run of the same test. The paths are relative, so
 * the tests must start in the project's top folder.
 */
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "engine/object/files.h"
#include "runs/campaign/basic_wave.h"
#include "runs/campaign/conqueror_mode_controller.h"
#include "runs/endless/infinity_mode_controller.h"
#include "runs/material/material_mode_controller.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>

namespace fs = std::filesystem;

namespace {

// Returns one number, set by the test, as both factors, so that the results can be compared with
// Python formulas that take the difficulty as an argument.
class Endless : public InfinityModeController {
public:
    FIELDS(InfinityModeController)
    float multiplier = 1;
    float DifficultMultiple() const override { return multiplier; }
    float ExpMultipler() const override { return multiplier; }
};

// The formula is pasted into a shell command between single quotes, so it mustn't contain one
// itself. It has to print a whole number: %d would read 3 from "3.5". If Python fails, nothing can
// be read, the check names the formula, and the result stays -1.
int ValueInTheModel(const std::string& formula) {
    FILE* python = popen(
        ("PYTHONPATH=tools/balance python3 -Bc 'from rules import *; print(" + formula + ")'").c_str(), "r");
    int value = -1;
    EXPECT_EQ(std::fscanf(python, "%d", &value), 1) << formula;
    pclose(python);
    return value;
}

// A copy of the model and its files, which a test can change.
class ChangedModel : public testing::Test {
protected:
    ChangedModel() {
        // Without an overwrite option, fs::copy throws when a file is already there, so the folder
        // must not hold an earlier copy.
        for (const char* folder : {"tools/balance", "assets/data", "assets/templates"}) {
            fs::create_directories(top_ / folder);
            fs::copy(folder, top_ / folder, fs::copy_options::recursive);
        }
        // The sprites are linked instead of copied. The target must be absolute, because a
        // relative one would be looked up from the folder that holds the link.
        fs::create_directory_symlink(fs::absolute("assets/sprites"), top_ / "assets/sprites");
    }

    // A file that can't be opened gives an empty text, not an error.
    std::string Read(const fs::path& file) const {
        std::ostringstream text;
        text << std::ifstream(top_ / file).rdbuf();
        return text.str();
    }
    // The stream is a temporary, so the file is written and closed when the statement ends, and a
    // model started next reads the new text.
    void Write(const fs::path& file, std::string_view text) const { std::ofstream(top_ / file) << text; }
    // Changes the first place where the old text stands. If it stands nowhere, find returns npos
    // and replace throws, so a test can't go on with an unchanged file.
    void Replace(const fs::path& file, std::string_view old, std::string_view now) const {
        std::string text = Read(file);
        Write(file, text.replace(text.find(old), old.size(), now));
    }

    // Runs the model after these lines of Python have changed its tables. Returns what the model says.
    std::string Run(const std::string& lines = "") const {
        // The lines go to the end of tables.py, where the tables are already defined and can be
        // changed or replaced.
        const std::string tables = Read("tools/balance/tables.py");
        Write("tools/balance/tables.py", tables + lines + "\n");
        // Error messages are merged into the output, because tests look for them there. The loop
        // below reads up to the end before pclose, so the model can finish writing. The letter is
        // an int, since a char couldn't tell EOF from the byte 0xFF.
        FILE* model =
            popen(("python3 -B " + (top_ / "tools/balance/model.py").string() + " 2>&1").c_str(), "r");
        std::string said;
        for (int letter; (letter = std::fgetc(model)) != EOF;)
            said += char(letter);
        pclose(model);
        Write("tools/balance/tables.py", tables);
        return said;
    }

private:
    fs::path top_ = Files::Saves() + "/model";
};

} // namespace

// The balance model runs without the game, so it has its own copy of these formulas.
TEST(BalanceModel, HasTheGamesFormulas) {
    Ref<Object> run = Object::New("run");
    Ref<ConquerorModeController> campaign = run->Add<ConquerorModeController>();
    Ref<MaterialModeController> material = run->Add<MaterialModeController>();
    Ref<Endless> endless = run->Add<Endless>();
    ConquerorData::Instance()->currentZoneIndex = 2;
    endless->multiplier = 8;

    // Both ranges begin and end at the same number, which leaves nothing to chance: 100 coins and
    // a time of 18 are the first two arguments of coin_icons(100, 18, 2), and 2 is the zone set
    // above.
    BasicConquerorWaveData wave;
    wave.rangeChip = {100, 100};
    wave.configModeWaves.timeRange = {18, 18};
    Ref<ConquerorWaveSpawner> spawner = wave.GetSpawner(*run);
    spawner->controller = campaign;
    spawner->waveData = &wave;
    spawner->Prepare();

    // 0.05 is the twentieth in RUN_EXP // 20. The result is read here because the loop below adds
    // more experience, up to the level 7 that idle_coins(7) is asked for.
    LevelProgressData& account = *LevelProgressData::Instance();
    account.AddExp(0.05f);
    const int experience = account.OwnedExp();
    while (account.GetCurrentLevel() < 7)
        account.AddExp(account.GetMaxExpInLevel());

    ConquerorData::Instance()->AfterLoad(); // gives a new player his reroll tokens

    // The Python expression on the left must give the number on the right. ExpShipNeed takes just
    // the level. The zone is the second argument in Python: 2 for the campaign, and 0 for the
    // material mode although zone 2 is selected.
    const std::pair<const char*, int> formulas[] = {
        {"START_REROLLS", Inventory::Instance()->GetItem(ItemId::Reroll).a},
        {"level_need(1, 2)", campaign->ExpShipNeed(1)},
        {"level_need(6, 2)", campaign->ExpShipNeed(6)},
        {"level_need(6, 0)", material->ExpShipNeed(6)},
        {"level_need_by_difficulty(6, 8)", endless->ExpShipNeed(6)},
        {"coins_in_icon(8)", endless->GetChipInIcon()},
        {"coin_icons(100, 18, 2)", spawner->budgets.icon.number},
        {"idle_coins(7)", account.CoinsIn(1)},
        {"100 * idle_coins(7) // IDLE_COINS_FOR_MATERIAL", account.MaterialsIn(100)},
        {"RUN_EXP // 20", experience},
    };
    for (const auto& [formula, value] : formulas)
        EXPECT_EQ(ValueInTheModel(formula), value) << formula;
}

// Otherwise other files would still refer to the files with the old names.
TEST_F(ChangedModel, NamesNoFileAfterAText) {
    const std::string names = R"(
SHIPS = [{**ship, "name": "New " + ship["name"]} for ship in SHIPS]
SLOTS = {kind: ("New " + name, *more) for kind, (name, *more) in SLOTS.items()}
MODS = [(number, kind, "New " + name, *more) for number, kind, name, *more in MODS]
PATTERN_MODS = [(number, kind, "New " + name, *more) for number, kind, name, *more in PATTERN_MODS]
MISSIONS = [(kind, "New: " + text, target) for kind, text, target in MISSIONS])";
    std::istringstream said(Run(names));
    int changed = 0;
    for (std::string line; std::getline(said, line);) {
        if (line.starts_with("    ")) // an old and a new value
            continue;
        // The path begins after the six characters of "wrote ". A line of another kind, such as an
        // error message, ends the test here.
        ASSERT_EQ(line.substr(0, 6), "wrote ") << line;
        ++changed;
        // The path is looked up from the working folder, so among the project's real assets and
        // not in the copy. A file that the model had named after a new text would exist in the
        // copy alone and fail here.
        EXPECT_TRUE(fs::exists(line.substr(6))) << line;
    }
    EXPECT_GT(changed, 0);
}

// The model undoes what a designer has changed in assets/ by hand.
TEST_F(ChangedModel, NamesTheValuesThatItReplaces) {
    // The whole output is compared, so this also shows that the rest of the copied assets already
    // agrees with the tables: one more changed file would add a line.
    const std::string chest = "assets/data/shop/chest-elite.json";
    Replace(chest, R"("price": {"i": 2)", R"("price": {"i": 1)");
    EXPECT_EQ(Run(), "wrote " + chest + "\n    price.i: 1 becomes 2\n");
}

// The messages count rows from 1, while Python counts from 0: CHALLENGES[0][3] is reported as
// "CHALLENGES, 1, 4". Shares are written as fractions, so 17 would add 1700 percent, and the model
// proposes 0.17.
TEST_F(ChangedModel, SaysWhereAMistakeIs) {
    const std::pair<const char*, const char*> cases[] = {
        {"LOGIN_WEEK[0] = {}", "LOGIN_WEEK, 1: needs an item"},
        {"LOGIN_WEEK = LOGIN_WEEK[1:]", "LOGIN_WEEK has 6 rows, and needs 7"},
        {"SHIPS[1]['kind'] = SHIPS[0]['kind']", "SHIPS has front twice"},
        {"GEAR_STATS[1] = (*GEAR_STATS[1][:3], (0.03, 0.05, 0.08, 0.12, 17), '%', 1)",
         "GEAR_STATS, 1: 17 adds 1700 percent: write 0.17"},
        {"ABILITIES[0] = ('Gunnery', 1, 3)", "ABILITIES, 1 (Gunnery): 3 adds 300 percent: write 0.03"},
        {"WAVE_DROPS['N'] = {'materials': (1, 2)}",
         "WAVE_DROPS, N: there is no 'materials' in the drops of waves; did you mean 'material'?"},
        {"MODS[1] = (*MODS[1][:8], {'attackStat': mod(20)})",
         "MODS, 2 (AttackUpModData): 20 adds 2000 percent: write 0.2"},
        {"DROPS['materials'] = DROPS.pop('material')",
         "DROPS: there is no drop 'materials'; did you mean 'material'?"},
        {"CHALLENGES[0][3] = CHALLENGES[0][3][:5]", "CHALLENGES, 1, 4"},
        {"SHIPS[3]['price'] = (COIN, 15.000)", "SHIPS, Swift: write 15.0 without a point"},
        {"MISSION_REWARDS = {170: {GEM: 5}}", "MISSION_REWARDS, 170: must lie between 1 and 160"},
        {"ENERGY_PER_RUN = ENERGY_MAX + 1", "ENERGY_PER_RUN: a run costs"},
        {"del MODS[1], CARDS[2]", "defaultMod in writer.py: there is no 2 in CARDS"},
        {"del GEAR_TIERS[0]", "GEAR_TIERS: players of level 4 have no row"},
        {"MERCHANT_GEMS = (1 2)", "tools/balance/tables.py:"},
    };
    // The second Run happens just when the check fails, because the text after << isn't evaluated
    // before.
    for (const auto& [lines, message] : cases)
        EXPECT_NE(Run(lines).find(message), std::string::npos) << lines << "\n" << Run(lines);

    const std::pair<const char*, const char*> files[] = {
        {"{\n \"icon\": \"kit/icon-coin\"\n \"id\": 211\n}", "2: a comma or a quotation mark is missing"},
        {"{\n \"rewards\": [1, 2,\n \"id\": 211\n}", "3: a bracket is missing or wrong, here or above"},
        {"{\n \"displayName\": \"Caf\xE9\"\n}", "2: this line isn't UTF-8. Save the file as UTF-8"},
    };
    for (const auto& [text, message] : files) {
        Write("assets/data/shop/coins-1.json", text);
        EXPECT_EQ(Run(), "assets/data/shop/coins-1.json:" + std::string(message) + "\n");
    }
}

// The output isn't checked, but the file that the model has written. The comma in the searched
// text keeps 1300 from passing as 130.
TEST_F(ChangedModel, LetsThePlayerReachAMissionRewardAbove100Points) {
    Run("MISSION_REWARDS[130] = MISSION_REWARDS.pop(100)");
    EXPECT_NE(Read("assets/data/liveops/DailyMissionData.json").find(R"("pointTarget": 130,)"),
              std::string::npos);
}

// The rows share one copy of the assets, so a run also takes back what the row before it had
// changed there.
TEST_F(ChangedModel, AcceptsARowThatRightlyDiffersFromItsNeighbours) {
    for (const char* lines :
         {"PATTERNS['X']['more']['speedBullet'] = [22, 22, 23, 23, 24]", "del EVENTS[1]['Giants']",
          "LUCKY_WHEEL[7] = ('gems', 20, 6)", "MATERIAL_SPECIES[1] = MATERIAL_SPECIES[1][:3]",
          "ABILITIES[0] = ('Gunnery', 1, 1)"})
        EXPECT_EQ(Run(lines).substr(0, 6), "wrote ") << lines << "\n" << Run(lines);
}

// The text of a card and its value disagree here, which must lead to a question but not stop the
// file from being written. The challenge's "1,500" does agree with its target 1500, so the comma
// for thousands mustn't cause a question.
TEST_F(ChangedModel, AsksAboutNumbersInTextsButWritesThem) {
    const std::string said = Run(R"(
MODS[1] = (*MODS[1][:3], "Attack +999%", *MODS[1][4:])
CHALLENGES[2][0] = ("Campaign: 1,500 enemies", CHALLENGES[2][0][1], 1500, *CHALLENGES[2][0][3:]))");
    EXPECT_NE(said.find("wrote assets/data/cards/attack-up.json"), std::string::npos) << said;
    EXPECT_NE(said.find("MODS, 2 (AttackUpModData): the text 'Attack +999%'"), std::string::npos) << said;
    EXPECT_EQ(said.find("the text 'Campaign: 1,500"), std::string::npos) << said;
}

// Removing rows is harmful, and so is swapping two rows of GEAR_STATS, although no key is lost.
TEST_F(ChangedModel, WarnsOfChangesThatTakeSomethingFromPlayers) {
    const std::string warning = ": saves wouldn't find the same rows as before", harmful = Run(R"(
del SHIPS[1], ABILITIES[0], CHALLENGES[0][0], GEAR[GEAR_POOL.pop(0)]
GEAR_STATS[7], GEAR_STATS[8] = GEAR_STATS[8], GEAR_STATS[7]
ZONE_REWARDS = ZONE_REWARDS[1:])");
    for (const char* table :
         {"SHIPS", "GEAR_STATS", "GEAR and DRONES", "ABILITIES", "CHALLENGES", "ZONE_REWARDS"})
        EXPECT_NE(harmful.find(table + warning), std::string::npos) << table << "\n" << harmful;

    Run(); // writes the right assets again
    // New names, prices and values are harmless as long as the old rows keep their place or key.
    // New rows come at the end of a list or under a new key; GEAR_POOL may even get one in front.
    // ZONE_REWARDS changes its contents but not its length.
    const std::string harmless = Run(R"(
SHIPS[1].update(name="Wren", attack=130, price=(GEM, 100))
GEAR[2099] = "New Gun", 1
GEAR_POOL.insert(0, 2099)
GEAR_STATS[99] = "Bullet speed", "BulletSpeed", FLAT, (0.02, 0.03, 0.05, 0.07, 0.10), "%", 0.1
ABILITIES = [("Cannons", 1, 0.05), *ABILITIES[1:], ("Long Barrels", 99, 0.02)]
CHALLENGES[0][0] = "Campaign: 180 enemies", "OnDefeatEnemy", 180, 6, 2, 0
CHALLENGES[0].append(("Fuse gear", "OnFuseGear", 1, 5, 1, 0))
ZONE_REWARDS = [(share / 2, {GEM: 5}) for share, _ in ZONE_REWARDS])");
    EXPECT_EQ(harmless.substr(0, 6), "wrote ") << harmless;
    EXPECT_EQ(harmless.find(warning), std::string::npos) << harmless;
}

TEST_F(ChangedModel, LeavesWhatADesignerMaySetByHand) {
    const fs::path pack = "assets/data/shop/coins-1.json";
    // Neither the mark nor the // line is JSON. The model has to read past both and still find
    // nothing to write.
    Write(pack, "\xEF\xBB\xBF// A note, and a byte order mark.\n" + Read(pack));
    Replace("assets/templates/enemies/e05-elite.json", "effects/explosion-large", "effects/explosion");
    Replace("assets/data/liveops/BattlePassData.json", R"("seasonIndex": )",
            R"("seasonIndex": 1)"); // season 1 becomes 11
    const std::string said = Run();
    EXPECT_EQ(said.find("wrote"), std::string::npos) << said;

    // A new row of GEM_PACKS brings no icon along, so the model must say that the file still needs
    // one.
    EXPECT_NE(Run("GEM_PACKS += [('Sack', 8), ('Heap', 9)]").find("gems-5.json has no 'icon' yet"),
              std::string::npos);
}
