/*
 * Plays the game from a script and reports the first thing that goes wrong. Begin reads the script
 * into `lines`, Play runs them one by one through the table `words`, and their functions press,
 * tap and play frames through PlayFrame, which checks the game as it goes. A failure is thrown,
 * mostly as Missed, and ends in Report, which sets `missed`. End turns that into the exit code, or
 * starts the program again when the script asked for a restart. SetGame must come before all of
 * this, because Game throws without it.
 */
#include "engine/platform/pilot.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/input/input.h"
#include "engine/object/files.h"
#include "engine/object/format.h"
#include "engine/object/log.h"
#include "engine/object/nearest.h"
#include "engine/object/random.h"
#include "engine/platform/application.h"
#include "engine/platform/calendar.h"
#include "engine/platform/frame.h"
#include "engine/platform/frame_budget.h"
#include "engine/platform/random_player.h"
#include "engine/ui/control.h"
#include "engine/ui/interface.h"
#include "engine/ui/text.h"
#include <cerrno>
#include <chrono>
#include <cstring>
#include <filesystem>
#include <iomanip>
#include <nlohmann/json.hpp>
#include <sstream>
#include <unistd.h>

namespace engine {

// ---- the game ---------------------------------------------------------------------------------------------

static PilotGame* game;
void Pilot::SetGame(PilotGame& asked) { game = &asked; }
static PilotGame& Game() { return game ? *game : throw std::logic_error("nobody has called Pilot::SetGame"); }

// The name travels through `with`, as the lambda captures nothing. On each object the first
// component of exactly that type decides.
static bool AtRest(std::string_view screen) {
    return EachActive(
        [](const Object& object, void* with) {
            for (const Component* component : object.Components())
                if (component->TypeName() == *static_cast<std::string_view*>(with))
                    return Game().AtRest(*component);
            return false;
        },
        &screen);
}

// ---- the script -------------------------------------------------------------------------------------------

struct Missed : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// One line of the script, split into words. `number` also counts empty lines and comments, so that
// a report names the line as an editor shows it.
struct ScriptLine {
    int number;
    std::string text;
    std::vector<std::string> words;

    // Throws for a missing word, so the functions in `words` can read their arguments without
    // counting them first.
    const std::string& operator[](size_t i) const {
        return i < words.size() ? words[i] : throw Missed("a word is missing at the end");
    }
};

// Allocated and never freed, so that they outlive every static object that is destroyed at the
// program's end.
static auto& file = *new std::string;
static auto& lines = *new std::vector<ScriptLine>;
// The index in `lines` of the line being played, not its number in the file. Report and the frame
// budget name the line by it.
static size_t next = 0;
static int framesPlayed = 0; // how many frames of a `random` line have been played; kept after a restart
// `missed` makes the exit code 1, `restarting` ends the loops of Play and PlayAtRandom, and
// `overnight` makes End set the clock to the next noon.
static bool missed = false, restarting = false, overnight = false;
static bool surprises = false; // whether popups may open by themselves; kept after a restart
// Set by an `errors` line at the first start only. After a restart it is 0 again, so from then on
// any logged error is a miss.
static size_t expectedErrors = 0;

static std::vector<ScriptLine> ReadScript() {
    const std::optional<std::string> whole = Files::Read(file);
    if (!whole)
        throw Missed(std::string("can't be read: ") + std::strerror(errno));
    std::vector<ScriptLine> read;
    std::istringstream script(*whole);
    std::string text, word;
    for (int number = 1; std::getline(script, text); ++number) {
        ScriptLine line{number, text, {}};
        std::istringstream words(text);
        // A quoted text is one word, and # begins a comment only where a word would begin: `tap
        // "Zone 1" # go` gives `tap` and `Zone 1`, but `a#b` stays whole.
        while (words >> std::ws && words.peek() != '#' && words >> std::quoted(word))
            line.words.push_back(word);
        if (!line.words.empty())
            read.push_back(std::move(line));
    }
    return read;
}

static void Report(const std::string& why) {
    missed = true;
    std::string place = file;
    // Once all lines have been played, or when the script couldn't be read, there is no line to
    // name and the file's name stands alone.
    if (next < lines.size())
        place += ":" + std::to_string(lines[next].number) + ": " + lines[next].text;
    std::fprintf(stderr, "%s: %s\n", place.c_str(), why.c_str());
}

// ---- frames -----------------------------------------------------------------------------------------------

static auto& runTimes = *new std::vector<double>; // milliseconds that each frame of the current run took

// Returns the frame time below which about that share of the times lie, rounded to 1/1000 ms.
// runTimes must not be empty, and its order is changed, which does no harm because only its values
// and its size are used.
static double Share(double share) {
    // With 101 times, a share of 0.5 gives index 50, the middle one.
    auto place = runTimes.begin() + ptrdiff_t(share * double(runTimes.size() - 1));
    std::nth_element(runTimes.begin(), place, runTimes.end());
    return std::round(*place * 1000) / 1000;
}

// Collects times while a run lasts. The first frame after it prints one line of JSON and empties
// the list, so each run gets one report and the next one starts from nothing.
static void WatchRun(double milliseconds) {
    if (Game().InRun()) {
        runTimes.push_back(milliseconds);
    } else if (!runTimes.empty()) {
        PilotGame::Run run = Game().LastRun();
        // `seconds` is the game's time and not the real one: 3600 frames are 60 s, however fast
        // they were played.
        nlohmann::ordered_json report{{"mode", run.mode},          {"result", run.result},
                                      {"wave", run.wave},          {"seconds", double(runTimes.size()) / 60},
                                      {"frames", runTimes.size()}, {"medianMs", Share(0.5)},
                                      {"p99Ms", Share(0.99)},      {"leftOver", run.leftOver},
                                      {"hits", run.hits}};
        std::puts(report.dump().c_str());
        runTimes.clear();
    }
}

// Empty until a `budget` line sets it. From then on PlayFrame measures each frame and no longer
// asks the game for faults.
static std::optional<FrameBudget> budget;

// The words of the script play their frames through here, so that none goes unchecked. Callers set
// the input first; this frame then takes it up.
void Pilot::PlayFrame() {
    using namespace std::chrono;
    auto start = steady_clock::now();
    AdvanceFrame();
    WatchRun(duration<double, std::milli>(steady_clock::now() - start).count());
    if (budget)
        budget->EndFrame(Format("line {0}: {1}", lines[next].number, lines[next].text));
    else if (Clock::frame % 15 == 0) // no check while frame times are measured, because it takes time
        if (const std::string fault = Game().Fault(); !fault.empty())
            throw Missed(fault);
    // Checked after each frame, so the report names the line that was playing when the error came.
    // Too few errors are noticed only in End.
    if (ErrorCount() > expectedErrors)
        throw Missed("the game logged an error");
}

// Plays frames until `done` returns true or `seconds` are over; returns whether it was done.
template <class F> static bool Frames(float seconds, F done) {
    // Asks `done` before each frame and once more after the last. 0.1 s is at most 6 frames; with
    // 0 s no frame is played and `done` alone decides.
    for (int left = int(std::lround(seconds * 60)); !done(); --left) {
        if (left <= 0)
            return false;
        Pilot::PlayFrame();
    }
    return true;
}

// ---- the finger -------------------------------------------------------------------------------------------

static bool holding = false;
// `finger` is a place in the world and goes through PixelOf before each use; `lastTap` is already
// in pixels.
static Vec2 finger, lastTap;

static Vec2 PixelOf(Vec2 place) {
    Ref<Camera> camera = Camera::Main();
    return camera ? camera->WorldToScreen(place) : throw Missed("there is no camera");
}

// Does one frame's worth of steering, so the caller plays a frame after each call. The first call
// only puts the finger on the ship; the later ones drag it towards `place`.
void Pilot::Steer(Vec2 place) {
    constexpr float kSpeed = 30; // world units a second, as fast as a quick thumb
    if (!holding) {
        finger = Game().Ship();
        // `holding` stays false here, so the next call tries to press again.
        if (Interface::At(finger).graphic)
            return; // a closing screen still covers the ship
        Input::Press(PixelOf(finger));
    } else {
        // At most 30 / 60 = 0.5 units a frame: a place 5 units away takes 10 calls after the
        // press.
        finger = MoveTowards(finger, place, kSpeed / 60);
        Input::Move(PixelOf(finger));
    }
    holding = true;
}

// Does nothing to the input when no finger is down, so Tap can call it every time.
void Pilot::LetGo() {
    if (holding)
        Input::Release();
    holding = false;
}

void Pilot::Tap(std::string_view control) {
    Control found = FindControl(control);
    if (!found.target) {
        // Only for the message: compares the wanted name with the object names and labels of the
        // controls that can be seen, to add a hint. The Tap below then throws it.
        Nearest nearest(control);
        for (const Control& seen : SeenControls()) {
            nearest.Try(seen.target->object.name.Text());
            for (const Ref<Text>& label : seen.target->object.AllInChildren<Text>(false))
                nearest.Try(label->Plain());
        }
        found.problem += nearest.Hint();
    }
    Tap(found);
}

// Presses and releases without playing a frame, so the caller must play at least one before the
// game can react.
void Pilot::Tap(const Control& found) {
    // There is only one finger: a drag that is still held must end before a new press.
    LetGo();
    if (!found)
        throw Missed(found.problem);
    Input::Press(lastTap = found.pixel);
    Input::Release();
}

// ---- the script's words -----------------------------------------------------------------------------------

static float Number(const std::string& text) {
    // Stays 0 if stof throws, so the test below refuses `abc` as well as `5x`, where stof stops
    // after 1 of 2 characters.
    size_t end = 0;
    float number = 0;
    try {
        number = std::stof(text, &end);
    } catch (const std::exception&) {
    }
    return end && end == text.size() ? number : throw Missed("'" + text + "' is no number");
}

// `fighting` lets the autopilot act before each frame until the screen is there. `seconds` stays
// text so that the message repeats it as written.
static void Until(const std::string& screen, const std::string& seconds, bool fighting) {
    bool came = Frames(Number(seconds), [&] {
        bool there = AtRest(screen);
        if (!there && fighting)
            Game().Fight();
        return there;
    });
    if (!came)
        throw Missed("not within " + seconds + " s");
}

// Compares texts, so the amount must be written as std::to_string writes it: `07` is not 7.
static void ExpectOwned(const std::string& thing, const std::string& amount) {
    if (const std::string owned = std::to_string(Game().Owned(thing)); owned != amount)
        throw Missed("the player has " + owned);
}

// Also sets the file's own `surprises`, which End hands on to the next process.
static void AllowSurprises() { Game().Surprise(surprises = true); }

// Plays one `random` line, perhaps over several processes: when the player wants a restart, the
// loop stops and framesPlayed keeps its place. 30 minutes are 30 * 3600 = 108000 frames.
static void PlayAtRandom(const ScriptLine& line) {
    const auto seed = uint64_t(Number(line[1]));
    const int frames = int(Number(line[2]) * 3600);
    AllowSurprises();
    // The frames already played are part of the seed. After a restart at frame 5000, seed 7
    // becomes 5007, so the game doesn't repeat its first random numbers, yet the same script gives
    // the same ones.
    Random::Seed(seed + uint64_t(framesPlayed));
    RandomPlayer player(Game(), seed, framesPlayed);
    try {
        while (framesPlayed < frames && !restarting) {
            // Counted before the frame is played, so it is above 0 whenever a restart breaks off
            // the line; Play relies on that to stay on this line.
            ++framesPlayed;
            player.Play();
            Pilot::PlayFrame();
            if (std::string fault = player.Fault(); !fault.empty())
                throw Missed(fault);
            restarting = player.WantsRestart();
        }
    } catch (const std::exception&) {
        // Printed here because `player` is gone once the exception reaches Play.
        std::fprintf(stderr, "The last acts before frame %d:\n%s", framesPlayed, player.LastActs().c_str());
        throw;
    }
    // 0 tells Play that the line is finished and the next one may come.
    if (!restarting)
        framesPlayed = 0;
}

static void Expect(const ScriptLine& line) {
    if (line[1] == "owned")
        return ExpectOwned(line[2], line[3]);
    bool no = line[1] == "no";
    // `no` counts as 1 and moves both words along: `expect text A` reads words 1 and 2, `expect no
    // text A` reads words 2 and 3.
    const std::string &what = line[1 + no], &wanted = line[2 + no];
    if (what != "text" && what != "frame")
        throw Missed("expect text or frame");
    // Fails when the thing is there with `no`, or is not there without it.
    if ((what == "text" ? ShowsText(wanted) : AtRest(wanted)) == no)
        throw Missed(no ? "it is there" : "it is not there");
}

// The last letter is the unit and the rest a signed number: `+1d` gives 1 * 86400 s, and `-2h`
// gives -7200 s.
static void MoveClock(const std::string& by) {
    static constexpr std::pair<char, int> kUnits[] = {{'m', 60}, {'h', 3600}, {'d', 86400}};
    for (auto [letter, seconds] : kUnits)
        if (by.back() == letter)
            return Calendar::Shift(std::lround(Number(by.substr(0, by.size() - 1)) * float(seconds)));
    throw Missed("use m, h or d, as in +1d");
}

// With `--dev no-shots` no picture is saved, not even the one that Play takes after a failure.
static const DeveloperOption noShots("no-shots");

// Saves a picture of the screen, in build/shots unless the name has a folder.
static void Photograph(const std::string& picture) {
    if (noShots.Asked())
        return;
    std::string path = picture.find('/') == std::string::npos ? "build/shots/" + picture : picture;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    Screen::Save(path);
}

// Run looks up the first word of `usage` and takes the first entry that fits. An entry with
// nullptr only adds a line to the help, so it must stand below the entry with the same first word
// that does its work.
static const struct {
    const char *usage, *does;
    void (*run)(const ScriptLine&);
} words[] = {
    {"until ResultPopup 120",
     "waits until a screen of that class is open and at rest, at most so many seconds",
     [](const ScriptLine& line) { Until(line[1], line[2], false); }},
    {"tap \"Play\"", "taps a control, given by its text, its object's name, or the field that holds it",
     [](const ScriptLine& line) {
         Pilot::Tap(line[1]);
         // `done` is never true here, so all 6 frames are played and the game has time to react to
         // the tap.
         Frames(0.1f, [] { return false; });
     }},
    {"again", "taps the same spot a second time, whatever is there now",
     [](const ScriptLine&) {
         Input::Press(lastTap);
         Input::Release();
         Frames(0.1f, [] { return false; });
     }},
    {"scroll -5",
     "turns the mouse's wheel by so many notches over the middle of the screen; below 0 it scrolls down",
     [](const ScriptLine& line) {
         Input::Move(PixelOf(Camera::Main()->ViewportToWorld({0.5f, 0.5f})));
         Input::Turn({0, Number(line[1])});
         Frames(1, [] { return false; });
     }},
    {"swipe 8", "swipes up by so many units, from the middle of the screen; below 0 it swipes down",
     [](const ScriptLine& line) {
         const Vec2 middle = Camera::Main()->ViewportToWorld({0.5f, 0.5f}), way = kUp * Number(line[1]);
         constexpr int kMoves = 6;
         Input::Press(PixelOf(middle));
         // Plays a frame before each move, so that the game sees a path and not one jump. `swipe
         // 8` moves by 8 / 6 = 1.33 units at a time, and the last move ends exactly at 8.
         for (int move = 1; move <= kMoves; ++move) {
             Pilot::PlayFrame();
             Input::Move(PixelOf(middle + way * (float(move) / kMoves)));
         }
         Pilot::PlayFrame();
         Input::Release();
         Pilot::PlayFrame();
     }},
    {"drag 0 -5", "moves the ship to that place on the field, and keeps the finger on it",
     [](const ScriptLine& line) {
         Vec2 to{Number(line[1]), Number(line[2])};
         // Steer runs before each frame, because Frames asks first. After 5 s the script goes on
         // even if the finger hasn't arrived; either way it stays down until the next Tap or
         // LetGo.
         Frames(5, [&] {
             Pilot::Steer(to);
             return finger == to;
         });
     }},
    {"fight 60", "the autopilot plays for so many seconds",
     [](const ScriptLine& line) {
         // Two arguments mean a screen and a time, as in `fight ResultPopup 600`; a single one is
         // the time.
         if (line.words.size() > 2)
             return Until(line[1], line[2], true);
         Frames(Number(line[1]), [] {
             Game().Fight();
             return false;
         });
     }},
    {"fight ResultPopup 600", "the same until that screen is open, at most so many seconds", nullptr},
    {"random 7 30", "a random player with that seed plays for so many minutes; see tests/pilot/random",
     PlayAtRandom},
    {"day", "plays a day of a player's life, and ends the script once the game is won; see tests/pilot/life",
     [](const ScriptLine&) {
         // Drops the lines after this one, so that the loop in Play ends here without a failure.
         if (Game().PlayDay())
             lines.resize(next + 1);
     }},
    {"take energy-shield", "gives the ship that card for the rest of the run",
     [](const ScriptLine& line) { Game().Take(line[1]); }},
    {"die", "the ship loses all its hit points",
     [](const ScriptLine&) {
         Game().Die();
         Pilot::PlayFrame();
     }},
    {"wait 2", "waits so many seconds",
     [](const ScriptLine& line) { Frames(Number(line[1]), [] { return false; }); }},
    {"back", "presses the back key",
     [](const ScriptLine&) {
         Input::PressKey("Escape");
         Pilot::PlayFrame();
     }},
    {"type \"text\"", "types that text into the field that was tapped",
     [](const ScriptLine& line) {
         Input::Type(line[1]);
         Pilot::PlayFrame();
     }},
    {"surprises", "popups open by themselves, as for a player, from the next arrival at home on",
     [](const ScriptLine&) { AllowSurprises(); }},
    {"budget 50", "from now on every frame is painted, and may take at most so many milliseconds",
     [](const ScriptLine& line) { budget.emplace(Number(line[1])); }},
    {"seed 7", "sets the seed of the game's random numbers",
     [](const ScriptLine& line) { Random::Seed(uint64_t(Number(line[1]))); }},
    {"save FILE", "must come first: starts with a copy of that save",
     [](const ScriptLine& line) {
         // Begin has already copied the save, before any line is played. Only the place is checked
         // here, by address, because `line` is an element of `lines`.
         if (&line != &lines[0])
             throw Missed("that must be the first line");
     }},
    {"errors 1", "the log must have so many errors before the first restart, as for a damaged save",
     [](const ScriptLine&) {}},
    {"clock +1d", "moves the device's clock; also -, h and m",
     [](const ScriptLine& line) { MoveClock(line[1]); }},
    {"restart", "quits as a player would, and starts again with the same save",
     [](const ScriptLine& line) { restarting = true, overnight = line.words.size() > 1; }},
    {"restart tomorrow", "the same, at noon of the next day", nullptr},
    {"shot home.png", "saves a picture of the screen, in build/shots unless the name has a folder",
     [](const ScriptLine& line) { Photograph(line[1]); }},
    {"expect text \"Zone 1\"", "fails when no label shows it; also `expect no text`", Expect},
    {"expect owned gem 2780",
     "fails when the player has another amount of that item; `gears` counts his gear", nullptr},
    {"expect frame ConquerorPanel", "fails when no such screen is open and at rest", nullptr},
};

// Without a space, find returns npos and substr gives the whole text, as for `again`.
static std::string_view FirstWord(std::string_view usage) { return usage.substr(0, usage.find(' ')); }

static void Run(const ScriptLine& line) {
    for (const auto& word : words)
        if (FirstWord(word.usage) == line[0])
            return word.run(line);
    throw Missed("no such word");
}

// ---- from start to end ------------------------------------------------------------------------------------

void Pilot::PrintWords() {
    std::puts("A script has one of these on each line. Comments begin with #.\n");
    for (const auto& word : words)
        std::printf("  %-28s %s\n", word.usage, word.does);
}

static void CopySave() {
    // The name counts from the script's folder, not from the working directory; an absolute path
    // stays as it is.
    std::string path = std::filesystem::path(file).parent_path() / lines[0][1];
    std::optional<std::string> save = Files::Read(path);
    if (!save || !Files::Write(Files::Saves() + "/" + Game().SaveFile(), *save))
        throw Missed("can't copy " + path);
}

// After a restart of the game, the pilot goes on in a new process. `resume` then holds four numbers: the next
// line, how many frames of that line have been played, the time, and whether popups may open by themselves.
bool Pilot::Begin(const std::string& script, const std::string& resume) {
    constexpr int64_t kMondayNoon = 1767614400; // each script begins on this day
    int64_t now = kMondayNoon;
    // Reads the numbers in the order in which End writes them. `surprises` is read as 0 or 1,
    // which is why End writes it as an int.
    if (!resume.empty())
        std::istringstream(resume) >> next >> framesPlayed >> now >> surprises;
    // Makes local time the same on every machine, so that noon in the script is noon in the game.
    setenv("TZ", "UTC", 1);
    Calendar::StartAt(now);
    Network::pretended = true;
    // Each process starts with another seed, as `next` has moved on, but the same script always
    // gets the same ones.
    Random::Seed(next);
    Game().Surprise(surprises);
    file = script;
    try {
        lines = ReadScript();
        // Only at the first start: after a restart, a new copy would wipe out what the player has
        // gained since.
        if (resume.empty() && !lines.empty() && lines[0][0] == "save")
            CopySave();
        // Read ahead of Play, because PlayFrame compares the errors from the first frame on,
        // wherever the `errors` line stands.
        for (const ScriptLine& line : lines)
            if (resume.empty() && line[0] == "errors")
                expectedErrors = size_t(Number(line[1]));
    } catch (const Missed& problem) {
        Report(problem.what());
    }
    return !missed;
}

void Pilot::Play() {
    try {
        // The index moves on only when no `random` line is half played. After a `restart` line it
        // has already moved, so the new process begins with the line below.
        for (; next < lines.size() && !restarting; next += framesPlayed == 0)
            Run(lines[next]);
        // Judges the frames since the latest `budget` line in this process; a restart begins
        // without a budget.
        if (budget && !budget->Report())
            throw Missed("a frame was over its budget");
    } catch (const std::exception& problem) {
        Report(problem.what());
        // For a script `boss.txt` the picture is build/shots/boss-missed.png.
        Photograph(std::filesystem::path(file).stem().string() + "-missed.png");
    }
}

// Must come after the game has closed, so that errors from closing count too. Returns 0 or 1 as
// the exit code; with a restart it doesn't return unless execv fails.
int Pilot::End(int argc, char** argv) {
    if (!missed && ErrorCount() != expectedErrors)
        Report(ErrorCount() ? "closing the game logged an error" : "the expected error did not come");
    if (missed || !restarting)
        return missed;
    // execv replaces the process without writing out the buffers of stdio, so reports still
    // waiting there would be lost.
    std::fflush(nullptr);
    constexpr int64_t kDay = 86400;
    // now - now % kDay is the last midnight, and a day and a half later is noon of the next day:
    // from Monday 15:00 this gives Tuesday 12:00.
    const int64_t now = Calendar::UnixSeconds(), then = overnight ? now - now % kDay + kDay * 3 / 2 : now;
    std::string resume = Format("{0} {1} {2} {3}", next, framesPlayed, then, int(surprises));
    char option[] = "--resume";
    std::vector<char*> arguments(argv, argv + argc);
    // After an earlier restart the last two arguments are the old --resume and its value. They are
    // removed, so the list doesn't grow with each restart.
    if (argc > 2 && arguments[size_t(argc - 2)] == std::string_view(option))
        arguments.resize(size_t(argc - 2));
    // execv needs a null pointer at the end of the list. `resume` and `option` must live until the
    // call, as only their addresses are stored.
    arguments.insert(arguments.end(), {option, resume.data(), nullptr});
    // Returns only on failure, so the lines below need no test.
    execv("/proc/self/exe", arguments.data());
    Report("can't start again");
    return 1;
}

} // namespace engine
