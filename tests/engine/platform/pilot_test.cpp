/*
 * Tests pilot scripts, which play a game through its controls and report on its runs. Each case
 * writes a small project and a script, runs the whole application on them, and compares the exit
 * code, the complaint on stderr and the report on stdout. The scene has a door that answers late
 * and a bell that fails, so that scripts can succeed, come too early or meet an error.
 */
#include "checks.h"
#include "engine/engine.h"
#include "engine/platform/pilot.h"
#include <filesystem>
#include <gtest/gtest.h>
using namespace engine;
namespace fs = std::filesystem;

// A small game: a door that opens a second after it was tapped, and a bell that throws an exception.
class Door : public PointerTarget {
public:
    Ref<Text> label;
    FIELDS(PointerTarget, label)
    void OnPointerClick() override {
        // The delay gives the scripts something to wait for: an expect right after the tap fails.
        After(1, [this] { label->Set("Come in!"); });
    }
};
COMPONENT(Door);

class Bell : public PointerTarget {
public:
    FIELDS(PointerTarget)
    void OnPointerClick() override { throw std::runtime_error("no clapper"); }
};
COMPONENT(Bell);

namespace pilot_test {

// Tells the pilot when a run is on and how the last one went. Frames 11 to 40 are in the run,
// which makes the 30 frames and 0.5 seconds of the expected report.
class House : public PilotGame {
public:
    bool InRun() const override { return Clock::frame > 10 && Clock::frame <= 40; }
    Run LastRun() const override { return {"Visit", "Tea", 2, 1}; }
};

// The door's label is set by a reference to its child. Scripts can tap a control by its text, such
// as Knock, or by its name, such as door.
constexpr const char* kScene = R"({"objects": [
    {"name": "camera", "Camera": {}},
    {"name": "screen", "Rect": {}, "Canvas": {}, "children": [
        {"name": "door", "Rect": {"box": [100, 100, 400, 200]}, "Image": {"color": "#224466"},
         "Door": {"label": "#label"},
         "children": [{"name": "label", "Rect": {"fill": 0}, "Text": {"text": "Knock"}}]},
        {"name": "bell", "Rect": {"box": [600, 100, 200, 200]}, "Image": {}, "Bell": {}}]}]})";

// One script and what must come of it. An empty complaint means that the script passes.
struct Flight {
    const char *name, *script, *complaint;
    size_t errors = 0; // in the log
};
// GoogleTest finds this function by its name and shows the case's name instead of the bytes of the
// struct.
void PrintTo(const Flight& flight, std::ostream* out) { *out << flight.name; }

class PilotTest : public testing::TestWithParam<Flight> {};

TEST_P(PilotTest, ReportsRunsAndTheLineThatWentWrong) {
    std::string assets = Files::Saves() + "/assets", script = Files::Saves() + "/visit.pilot";
    Files::Write(assets + "/scenes/House.json", kScene);
    Files::Write(assets + "/project.json",
                 R"({"scenes": ["House"], "layers": ["Default"], "sortingLayers": ["Default", "UI"]})");
    // The real fonts and sprites are linked, not copied. Their path is relative to the working
    // directory, so the test has to run where the assets folder lies.
    for (const char* folder : {"fonts", "sprites"})
        fs::create_directory_symlink(fs::absolute("assets") / folder, fs::path(assets) / folder);
    setenv("EMBERWAKE_ASSETS", assets.c_str(), 1);
    Files::Write(script, GetParam().script);

    ExpectErrors(GetParam().errors);
    House house;
    Pilot::SetGame(house);
    std::string arguments[] = {"emberwake", "--pilot", script};
    // Run() takes pointers to writable characters, so they point into strings that live until it
    // returns.
    char* pointers[] = {arguments[0].data(), arguments[1].data(), arguments[2].data(), nullptr};
    // Both streams are captured, as the report goes to stdout and the complaints to stderr. They
    // must be fetched before the checks, which would otherwise print into the capture.
    testing::internal::CaptureStdout();
    testing::internal::CaptureStderr();
    int code = Application::Run(3, pointers);
    std::string said = testing::internal::GetCapturedStderr();
    std::string report = testing::internal::GetCapturedStdout();
    std::string complaint = GetParam().complaint;
    EXPECT_EQ(code, complaint.empty() ? 0 : 1) << said;
    // An empty complaint is found in any text, so for a passing script the exit code is what
    // counts.
    EXPECT_NE(said.find(complaint), std::string::npos) << said;
    if (complaint.empty()) {
        EXPECT_TRUE(report.starts_with(
            R"({"mode":"Visit","result":"Tea","wave":2,"seconds":0.5,"frames":30,"medianMs":)"))
            << report;
    }
}

INSTANTIATE_TEST_SUITE_P(
    Pilot, PilotTest,
    testing::Values(Flight{"Passes",
                           "# a visit\n\nuntil Door 1\nexpect no text \"Come in!\"\ntap Knock\nwait "
                           "1\nexpect text \"Come\"\n"
                           "clock +1d",
                           ""},
                    Flight{"Early", "until Door 1\ntap door\nexpect text \"Come in!\"",
                           ":3: expect text \"Come in!\": it is not there"},
                    Flight{"Absent", "until Door 1\n\ntap Window",
                           ":3: tap Window: no control on the screen"},
                    Flight{"Misnamed", "until Door 1\ntap knok",
                           ":2: tap knok: no control on the screen has the "
                           "text or name 'knok'; did you mean 'Knock'?"},
                    Flight{"NeverComes", "until Window 2", ":1: until Window 2: not within 2 s"},
                    Flight{"CaughtException", "until Bell 1\ntap bell\nwait 1",
                           ":2: tap bell: the game logged an error", 1},
                    Flight{"Misspelt", "wiat 2", ":1: wiat 2: no such word"}),
    [](const testing::TestParamInfo<Flight>& info) { return std::string(info.param.name); });

// A folder can often be opened like a file and fails only when it is read, so Begin() has to
// notice that.
TEST(Pilot, RefusesAFolderAsScript) {
    House house;
    Pilot::SetGame(house);
    EXPECT_FALSE(Pilot::Begin(Files::Saves(), ""));
}

} // namespace pilot_test
