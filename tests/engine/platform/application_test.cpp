/*
 * Tests how measured time becomes whole game frames, and how the application starts, ends and
 * chooses its folder for saves. The application tests write a small project into the saves folder,
 * point an environment variable at it and call Application::Run(). They do so within EXPECT_EXIT,
 * which runs the statement in a child process and compares its exit code and its stderr. What the
 * child changes or claims therefore doesn't reach the next check, while changes made outside
 * EXPECT_EXIT do.
 */
#include "engine/engine.h"
#include "engine/platform/frame_counter.h"
#include <csignal>
#include <gtest/gtest.h>
using namespace engine;

namespace application_test {

TEST(FrameCounter, TurnsMeasuredTimesIntoWholeFrames) {
    struct Case {
        const char* what;
        std::vector<double> measured; // the times between frames, in 1/60 s
        std::vector<int> due;
    };
    // Small deviations still count as one frame, and time that is left over is carried on: 1.4 and
    // then 0.6 give 1 and 1. Beyond four frames the rest is dropped, so after 30 the next measured
    // frame gives 1 again.
    for (const Case& c : std::vector<Case>{
             {"on time", {1, 1, 1}, {1, 1, 1}},
             {"off by less than a fifth", {0.85, 1.15, 1.1, 0.9, 1}, {1, 1, 1, 1, 1}},
             {"one late, and the next early by as much", {1.4, 0.6, 1}, {1, 1, 1}},
             {"a frame missed", {2, 1}, {2, 1}},
             {"at most four are due at once", {3.9, 30, 1}, {4, 4, 1}},
         }) {
        FrameCounter frames;
        std::vector<int> due;
        for (double measured : c.measured)
            due.push_back(frames.Due(measured / 60));
        EXPECT_EQ(due, c.due) << c.what;
    }
}

TEST(FrameCounter, PlaysSixtyFramesASecondOnAnyScreen) {
    for (double hertz : {30.0, 50.0, 59.94, 60.0, 60.1, 72.0, 75.0, 90.0, 120.0, 144.0, 165.0, 1000.0}) {
        FrameCounter frames;
        int shown = 0, most = 0;
        // Covers a minute of refreshes, 3600 frames of the game at any rate. The tolerance of 1%
        // allows for rates close to 60, where each refresh may count as a frame: 60.1 Hz has 3606
        // refreshes.
        for (int refresh = 0; refresh < 60 * hertz; ++refresh) {
            int due = frames.Due(1 / hertz);
            shown += due;
            most = std::max(most, due);
        }
        EXPECT_NEAR(shown, 3600, 36) << hertz << " Hz";
        // At 50 Hz a refresh has to cover 1.2 frames on average, so some must play two. From 59.94
        // Hz on, two at once would be a visible jerk.
        EXPECT_EQ(most, hertz < 59 ? 2 : 1) << hertz << " Hz";
    }
}

struct Purse {
    int coins = 0;
    RECORD(coins)
};
struct Player : Component {
    Purse purse;
    FIELDS(Component, purse)
};
COMPONENT(Player);

// Ends the game from within a frame, by std::exit() or by signals. The default action of each of
// these signals would end the process before the game is saved.
struct Hangup : Component {
    bool rudely = false;
    FIELDS(Component, rudely)
    void OnFrame() override {
        // LoadTemplate creates a static table for Purse. std::exit destroys the newest static objects first,
        // so the game must be saved before that: saving uses the table.
        LoadTemplate("poor");
        if (rudely)
            std::exit(3);    // as Xlib does when the display goes away
        std::raise(SIGPIPE); // sent when the program that reads the log has ended
        std::raise(SIGXFSZ); // sent when a file has reached its size limit
        std::raise(SIGHUP);  // sent when the terminal has closed
        std::raise(SIGHUP);  // the terminal's shell sends the same signal again
    }
};
COMPONENT(Hangup);

// Runs the given scene as a whole game and returns its exit code. The quit handler writes to
// stderr, which is where the tests look for the proof of saving.
int Play(const char* scene) {
    std::string assets = Files::Saves() + "/assets";
    setenv("EMBERWAKE_ASSETS", assets.c_str(), 1);
    Files::Write(assets + "/project.json", R"({"scenes": ["Terminal"], "layers": ["Default"]})");
    Files::Write(assets + "/scenes/Terminal.json", scene);
    Files::Write(assets + "/templates/poor.json", R"({"Player": {"purse": {"coins": 1}}})");
    Files::Write(assets + "/templates/rich.json", R"({"Player": {"purse": {"coins": 7}}})");
    Application::onQuit.Add([] { // the game may load new templates while it saves, so this does, too
        std::fprintf(stderr, "saved %d coins\n", LoadTemplate<Player>("rich")->purse.coins);
    });
    // An array instead of a literal, because the arguments of Run() are pointers to writable
    // characters.
    char name[] = "emberwake";
    char* arguments[] = {name, nullptr};
    return Application::Run(1, arguments);
}

// After the signals Run() returns normally, and its code 0 is passed on to std::exit(). The rude
// scene leaves from inside Play() with 3, so a normal return would fail that check.
TEST(Application, SavesHoweverItIsEnded) {
    EXPECT_EXIT(std::exit(Play(R"({"objects": [{"Hangup": {}}]})")), testing::ExitedWithCode(0),
                "saved 7 coins");
    EXPECT_EXIT(Play(R"({"objects": [{"Hangup": {"rudely": true}}]})"), testing::ExitedWithCode(3),
                "saved 7 coins");
}

TEST(Application, SaysWhyItCannotStart) {
    // This process holds the claim on the folder, so the child finds it taken.
    ASSERT_TRUE(Files::ClaimSaves());
    EXPECT_EXIT(std::exit(Play("{}")), testing::ExitedWithCode(1), "is already running");
    // A folder that nobody has claimed lets the start get as far as reading the broken scene.
    Files::SetSaves(Files::Saves() + "/another");
    EXPECT_EXIT(std::exit(Play("{]")), testing::ExitedWithCode(1), "Terminal.json:1: syntax error");
    setenv("EMBERWAKE_ASSETS", "/nowhere", 1);
    char name[] = "emberwake";
    char* arguments[] = {name, nullptr};
    EXPECT_EXIT(std::exit(Application::Run(1, arguments)), testing::ExitedWithCode(1),
                "there is no /nowhere/project.json");
}

// Makes this name known to --dev, which refuses other names. As a global it exists before the
// tests run.
const DeveloperOption known("cheats-of-this-test");

// Takes the options by value, since the argument list points into the strings and needs them
// writable. With --help among them, Run() returns without playing, and the folder can be printed.
void TellWhereItSaves(std::vector<std::string> options) {
    std::vector<char*> arguments;
    for (std::string& option : options)
        arguments.push_back(option.data());
    arguments.push_back(nullptr);
    int code = Application::Run(int(options.size()), arguments.data());
    std::fprintf(stderr, "saves in %s;", Files::Saves().c_str());
    std::exit(code);
}

// A seed alone leaves the player's folder in use. Developer options and pilot scripts lead to a
// folder of their own, and --save goes before both.
TEST(Application, KeepsThePlayersProgressFromDevelopersAndScripts) {
    const std::string player = Files::Saves(), developer = player + "/developer";
    const std::pair<std::vector<std::string>, std::string> cases[] = {
        {{"emberwake", "--seed", "1", "--help"}, player},
        {{"emberwake", "--dev", "cheats-of-this-test", "--help"}, developer},
        {{"emberwake", "--seed", "1", "--pilot", "a.pilot", "--help"}, developer},
        {{"emberwake", "--dev", "cheats-of-this-test", "--save", "/mine", "--help"}, "/mine"},
        {{"emberwake", "--save", "/mine", "--pilot", "a.pilot", "--help"}, "/mine"},
    };
    for (const auto& [options, folder] : cases)
        EXPECT_EXIT(TellWhereItSaves(options), testing::ExitedWithCode(0), "saves in " + folder + ";");
}

TEST(Application, RefusesUnknownDeveloperOptions) {
    // The wrong name lacks just one letter, so a check for similar names or beginnings would let
    // it pass.
    char name[] = "emberwake", option[] = "--dev", wrong[] = "cheat-of-this-test",
         right[] = "cheats-of-this-test";
    char* arguments[] = {name, option, right, option, wrong, nullptr};
    EXPECT_EXIT(std::exit(Application::Run(5, arguments)), testing::ExitedWithCode(2),
                "--dev has no 'cheat-of-this-test', only .*cheats-of-this-test");
}

} // namespace application_test
