/*
 * Checks how the player's save is loaded and written, using two small records whose values are
 * easy to predict. Start plays the part of a launch: it may put a save on the disk, resets both
 * records and loads. The tests then compare the records with the files left in the save folder,
 * including the copies kept of damaged saves. The records are static objects, so what a test sets
 * in them outlives a simulated launch unless Reset clears it.
 */
#include "app/game_data.h"
#include "checks.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <thread>

namespace {

std::string order;

struct Slot {
    int level = 0;
    bool open = false;
    void FromJSON(const JSONNode& node) {
        node.Read(JSONKey::level, level);
        node.Read(JSONKey::opened, open);
    }
    JSONNode ToJSON() const { return JSONNode().Set(JSONKey::level, level).Set(JSONKey::opened, open); }
};

class Hangar : public DataAsset, public IJSONData {
public:
    FIELDS(DataAsset)
    int ship = 1;
    std::vector<Slot> slots;
    // Makes FromJSON throw after it has already taken over the values, so a load that fails here
    // has to undo a half-read record. Reset leaves the flag alone, so it survives Start.
    bool broken = false;

    void Reset() override {
        ship = 1;
        slots.assign(2, {});
    }
    void FromJSON(const JSONNode& node) override {
        order += "hangar ";
        node.Read(JSONKey::currentShip, ship);
        node.ReadEntries(JSONKey::data, slots);
        if (broken)
            throw std::runtime_error("expected");
    }
    JSONNode ToJSON() const override {
        return JSONNode().Set(JSONKey::currentShip, ship).Set(JSONKey::data, slots);
    }
};

class Levels : public DataAsset, public IJSONData {
public:
    FIELDS(DataAsset)
    int experience = 0;
    std::vector<int> claimed;

    void Reset() override { experience = 0; }
    void FromJSON(const JSONNode& node) override {
        order += "levels ";
        node.Read(JSONKey::exp, experience);
        node.Read(JSONKey::progress, claimed);
    }
    JSONNode ToJSON() const override {
        return JSONNode().Set(JSONKey::exp, experience).Set(JSONKey::progress, claimed);
    }
};

// One record for each type, created on first use and never deleted, so the references handed to
// the game stay valid until the process ends.
template <class R> R& The() {
    static R& record = *new R;
    return record;
}
template <class R> Ref<IJSONData> Find() { return Ref<R>(&The<R>()); }

// A game with two records, which each test starts several times.
class GameDataTest : public testing::Test {
protected:
    std::filesystem::path folder = Files::Saves() + "/SaveData";
    // Built from `folder`, which must therefore stay declared before it.
    std::string player = folder / "PlayerData.dat";

    GameDataTest() {
        SavedRecord::first = nullptr; // so that GameData uses only the two records of this test
        static const SavedRecord hangar("ship", Find<Hangar>), levels("levelProgress", Find<Levels>);
    }
    // Called without a text, it leaves the disk as it is and loads what earlier steps left there.
    void Start(const std::string& save = "") {
        if (!save.empty())
            Files::Write(player, save);
        The<Hangar>().Reset();
        The<Levels>().Reset();
        GameData::Load();
    }
    // Returns the contents of the files whose path contains this text. An empty text matches every
    // file.
    std::vector<std::string> Kept(const std::string& as) {
        std::vector<std::string> texts;
        for (const auto& file : std::filesystem::directory_iterator(folder))
            if (file.path().string().find(as) != std::string::npos)
                texts.push_back(Files::Read(file.path()).value_or(""));
        return texts;
    }
};

TEST_F(GameDataTest, KeepsKnownAndUnknownValues) {
    GameData::Save();
    EXPECT_FALSE(Files::Exists(player)) << "nothing was read yet, so nothing is written over it";
    Start();
    The<Hangar>().slots[1] = {7, true};
    GameData::Save();
    EXPECT_EQ(*Files::Read(player),
              R"({"dataVersion":1,"ship":{"csp":1,"d":[{"l":0,"o":false},{"l":7,"o":true}]},)"
              R"("levelProgress":{"exp":0,"pg":[]}})");
    order.clear();
    // Mixes an unknown section, a text in place of a number, a number too large for an int and
    // incomplete slots. The number in `future` is the largest of 64 bits; a double would round it,
    // so it must be kept exactly.
    Start(
        R"({"future":[1.5,{"x":18446744073709551615}],"ship":{"csp":"two","d":[{"l":1e99},{"o":1},{}],"new":1}})");
    // Levels is read although this save has no section for it, and before Hangar, which was
    // registered first.
    EXPECT_EQ(order, "levels hangar ");
    EXPECT_EQ(The<Hangar>().ship, 1) << "a text is no number";
    EXPECT_EQ(The<Hangar>().slots[0].level, std::numeric_limits<int>::max());
    GameData::Save();
    EXPECT_TRUE(
        Files::Read(player)->starts_with(R"({"future":[1.5,{"x":18446744073709551615}],"ship":{"csp":1,)"));
}

TEST_F(GameDataTest, ReadsThePreviousFileAndKeepsTheDamagedOne) {
    ExpectErrors(4);
    // Nested so deeply that a parser which calls itself for each bracket without a limit could run
    // out of stack.
    const std::string deep = R"({"ship":)" + std::string(100000, '[') + std::string(100000, ']') + "}";
    for (const std::string& broken :
         {std::string(R"({"ship":{"csp":6)"), std::string(), std::string("[1,2]"), deep}) {
        Start(R"({"ship":{"csp":5}})");
        GameData::Save();
        // Written directly because Start would skip the empty text.
        std::ofstream(player) << broken;
        Start();
        EXPECT_EQ(The<Hangar>().ship, 5) << broken;
        EXPECT_EQ(Kept("unreadable"), std::vector{broken});
        // Otherwise the next round would also find this round's unreadable file.
        std::filesystem::remove_all(folder);
    }
    // The newest save: complete, but not yet renamed when the program was killed.
    Files::Write(player + ".next", R"({"ship":{"csp":6}})");
    Start(R"({"ship":{"csp":5}})");
    EXPECT_EQ(The<Hangar>().ship, 6);
}

TEST_F(GameDataTest, LosesNoMoreThanOneDamagedSection) {
    ExpectErrors(2);
    for (const char* damaged :
         {R"({"ship":"x","levelProgress":{"exp":40}})", R"({"ship":{"csp":5},"levelProgress":{"exp":40}})"}) {
        std::filesystem::remove_all(folder);
        Start(damaged);
        EXPECT_EQ(The<Levels>().experience, 40);
        EXPECT_EQ(The<Hangar>().ship, 1);
        EXPECT_EQ(Kept("damaged"), std::vector<std::string>{damaged});
        // The first round damages the section itself. From here on the section is good, but the
        // record throws while reading it.
        The<Hangar>().broken = true;
    }
}

TEST_F(GameDataTest, DoesntReplaceAFileThatItCantRead) {
    ExpectErrors(1);
    std::filesystem::create_directories(player); // a folder in place of the save file can't be read
    EXPECT_FALSE(GameData::Load());
    // Save reports success although it writes nothing: after the failed load it has to leave the
    // unread file alone.
    EXPECT_TRUE(GameData::Save());
    EXPECT_TRUE(std::filesystem::is_directory(player));
    EXPECT_EQ(Kept("").size(), 1u);
}

TEST_F(GameDataTest, NoFrameWaitsForASlowDisk) {
    ExpectErrors(1); // the first save fails, because a pipe is in the place of its file
    Start();
    std::filesystem::create_directories(folder);
    const std::string slow = player + ".next.new";
    // A pipe is like a slow disk: writing to it waits until something reads it.
    ASSERT_EQ(mkfifo(slow.c_str(), 0600), 0);
    GameData::SaveBehindTheGame();
    std::atomic<bool> returned = false;
    // Waits up to 1000 times 10 milliseconds for the second save call to return, then empties the
    // pipe. If that call did block, the test fails after about ten seconds instead of hanging
    // forever.
    std::thread disk([&] {
        for (int tries = 0; !returned && tries < 1000; ++tries)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        EXPECT_TRUE(returned);
        std::stringstream() << std::ifstream(slow).rdbuf();
    });
    The<Hangar>().ship = 7;
    // The first save is still stuck at the pipe, so this call must return without waiting for it.
    // Its newer value has to reach the disk later.
    GameData::SaveBehindTheGame();
    returned = true;
    disk.join();
    GameData::AwaitTheDisk();
    EXPECT_NE(Files::Read(player)->find(R"("csp":7)"), std::string::npos);
}

TEST_F(GameDataTest, ReportsAFailedSave) {
    ExpectErrors(2); // one error for each file
    Start();
    Files::Write(folder, "a file where the folder belongs");
    EXPECT_FALSE(GameData::Save());
}

} // namespace
