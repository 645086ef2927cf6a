#include "app/game_data.h"
#include "checks.h"
#include "engine/draw/screen.h"
#include "engine/object/files.h"
#include "engine/object/log.h"
#include "engine/object/random.h"
#include "engine/platform/application.h"
#include "engine/platform/calendar.h"
#include "pilot/game_pilot.h"
#include <filesystem>
#include <gtest/gtest.h>

static size_t expectedErrors = 0;

void ExpectErrors(size_t count) { expectedErrors += count; }

void Photograph(const std::string& name) {
    const char* wanted = std::getenv("SHOTS");
    if (!wanted || wanted != std::string("1"))
        return;
    std::filesystem::create_directories("build/shots");
    engine::Screen::Save("build/shots/" + name + ".png");
}

namespace {

// Every test has an empty save of its own, so the developer's save stays untouched. The seed and the date are
// always the same. The engine catches and logs exceptions from hooks, so this also checks the log.
class EveryTest : public testing::Environment {
    static constexpr int64_t kMondayNoon = 1767614400; // 5 January 2026

    void SetUp() override {
        ASSERT_EQ(testing::UnitTest::GetInstance()->test_to_run_count(), 1)
            << "The game's managers live as long as the program, so each test needs a process of its own: "
               "./test NAME";
        ASSERT_TRUE(mkdtemp(folder_.data())); // makes a new folder: replaces the X in its name
        engine::Files::SetSaves(folder_);
        engine::Random::Seed(1);
        setenv("TZ", "UTC", 1);
        engine::Calendar::StartAt(kMondayNoon);
        engine::Network::pretended = false; // the game must also work without a network
        // The tests don't use the developer's screen and sound card: a message box would wait for a click, and
        // some systems' libraries leak memory.
        unsetenv("DISPLAY");
        setenv("SDL_VIDEODRIVER", "dummy", 1);
        setenv("SDL_AUDIODRIVER", "dummy", 1);
    }
    void TearDown() override {
        GameData::AwaitTheDisk();
        EXPECT_EQ(engine::ErrorCount(), expectedErrors) << "errors in the log";
        std::filesystem::remove_all(folder_);
    }
    std::string folder_ = std::filesystem::temp_directory_path() / "emberwake-test-XXXXXX";
};

} // namespace

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    InstallGamePilot();
    testing::AddGlobalTestEnvironment(new EveryTest);
    return RUN_ALL_TESTS();
}
