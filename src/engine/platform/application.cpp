#include "engine/platform/application.h"
#include "engine/input/input.h"
#include "engine/object/files.h"
#include "engine/object/log.h"
#include "engine/object/project.h"
#include "engine/object/random.h"
#include "engine/object/scene.h"
#include "engine/platform/frame.h"
#include "engine/platform/frame_counter.h"
#include "engine/platform/pilot.h"
#include "engine/platform/window.h"
#include "engine/sound/mixer.h"
#include <SDL2/SDL.h>
#include <algorithm>
#include <charconv>
#include <csignal>
#include <cstring>

namespace engine {

Event<bool> Application::onFocus;
Event<> Application::onQuit;

static volatile std::sig_atomic_t stopped = 0; // set when a signal or a lost X server ends the program
static bool ending = false, quitting = false, failed = false;
static bool gaveUp = false; // saving failed at the end, and the player didn't try again

std::string Application::Version() { return PROJECT_VERSION; }
void Application::Quit() { ending = true; }
void Application::Fail() { ending = failed = true; }
bool Application::Quitting() { return quitting; }
void Application::SendToBackground() { Window::Minimise(); }
bool Application::IsAndroid() { return std::string_view(SDL_GetPlatform()) == "Android"; }

// ---- command-line options ---------------------------------------------------------------------------------

static auto& developers = *new std::vector<std::string>;
static auto& pilot = *new std::string; // the script that the pilot plays
static auto& resume = *new std::string;
static std::optional<uint64_t> seed;

// The first part of "scene=Test" or of "--save FOLDER".
static std::string_view NameOf(std::string_view option) {
    return option.substr(0, option.find_first_of("= "));
}

std::optional<std::string> DeveloperOption::Asked() const {
    for (const std::string& option : developers)
        if (NameOf(option) == NameOf(usage_))
            return option.substr(std::min(NameOf(option).size() + 1, option.size()));
    return {};
}

bool DeveloperOption::Exists(std::string_view name) {
    for (const DeveloperOption* one = first_; one; one = one->next_)
        if (NameOf(one->usage_) == name)
            return true;
    return false;
}

std::string DeveloperOption::All() {
    std::vector<std::string_view> usages;
    for (const DeveloperOption* one = first_; one; one = one->next_)
        usages.push_back(one->usage_);
    std::ranges::sort(usages);
    std::string all;
    for (std::string_view usage : usages)
        all += (all.empty() ? "" : ", ") + std::string(usage);
    return all;
}

static void TakeDeveloperOption(const char* option) {
    if (!DeveloperOption::Exists(NameOf(option)))
        throw std::invalid_argument("--dev has no '" + std::string(NameOf(option)) + "', only " +
                                    DeveloperOption::All());
    developers.push_back(option);
}

static void TakeSeed(const char* value) {
    auto [end, failed] = std::from_chars(value, value + std::strlen(value), seed.emplace());
    if (failed != std::errc() || *end)
        throw std::invalid_argument("--seed needs a whole number, not '" + std::string(value) + "'");
}

struct StartOption {
    std::string usage, does;
    void (*take)(const char* value); // throws std::invalid_argument
};

static const std::vector<StartOption>& StartOptions() {
    static const auto& options = *new std::vector<StartOption>{
        {"--save FOLDER", "keeps the progress in that folder",
         [](const char* folder) { Files::SetSaves(folder); }},
        {"--seed N", "the random seed", TakeSeed},
        {"--pilot FILE", "plays that script without a window; see tests/pilot/run",
         [](const char* script) { pilot = script; }},
        {"--resume PLACE", "used by the pilot itself: where its script goes on after a restart",
         [](const char* place) { resume = place; }},
        {"--dev NAME", "for developers: " + DeveloperOption::All(), TakeDeveloperOption},
    };
    return options;
}

static void PrintHelp() {
    std::printf("Hold the mouse button or a finger and drag to steer; the ship fires by itself.\n"
                "Escape pauses a run and closes whatever is open.\n"
                "Progress is saved in %s whenever you come home, leave the window or close it.\n\n",
                Files::Saves().c_str());
    for (const StartOption& option : StartOptions())
        std::printf("  %-16s %s\n", option.usage.c_str(), option.does.c_str());
    std::puts("  --help           prints this");
}

// `value` is null if `name` is the last argument.
static void TakeOption(const std::string& name, const char* value) {
    const auto option =
        std::ranges::find(StartOptions(), name, [](const StartOption& one) { return NameOf(one.usage); });
    if (option == StartOptions().end())
        throw std::invalid_argument("there is no option '" + name + "'");
    if (!value || !*value)
        throw std::invalid_argument(name + " needs a value");
    option->take(value);
}

// Returns the exit code if the program ends here, after --help or a wrong option.
static std::optional<int> TakeOptions(int argc, char** argv) try {
    // Developers and scripts don't use the player's own progress, because they can delete all gear or begin
    // with another save.
    if (std::any_of(argv, argv + argc,
                    [](std::string_view name) { return name == "--dev" || name == "--pilot"; }))
        Files::SetSaves(Files::Saves() + "/developer");
    for (int i = 1; i < argc; i += 2) {
        std::string name = argv[i];
        if (name == "--help" || name == "-h") {
            PrintHelp();
            return 0;
        }
        TakeOption(name, argv[i + 1]);
    }
    return {};
} catch (const std::invalid_argument& problem) {
    std::fprintf(stderr, "%s; --help lists the options\n", problem.what());
    return 2;
}

// ---- the program's life -----------------------------------------------------------------------------------

static void HandleSignals() {
    // A signal that comes a second time ends the program at once, in case it hangs. Only SIGHUP doesn't,
    // because a closing terminal may send it twice.
    struct sigaction stop {};
    stop.sa_handler = [](int) { stopped = 1; };
    for (int signal : {SIGINT, SIGTERM, SIGHUP}) {
        stop.sa_flags = signal == SIGHUP ? 0 : int(SA_RESETHAND);
        sigaction(signal, &stop, nullptr);
    }
    // Ignores two signals that would end the game without saving. SIGPIPE comes when the program that reads
    // the game's log has ended, and SIGXFSZ comes when a file gets too large.
    std::signal(SIGPIPE, SIG_IGN);
    std::signal(SIGXFSZ, SIG_IGN);
}

bool Application::AskToRetry(const std::string& problem, const char* otherwise) {
    if (pretendedAnswer)
        return pretendedAnswer();
    Speaker::Close(); // ends the music before the message box opens
    gaveUp = stopped || !Window::AskToRetry(problem, otherwise);
    return !gaveUp;
}

static void End() {
    if (quitting)
        return;
    quitting = true;
    Guarded("quit notice", nullptr, [] { Application::onQuit(); });
    Speaker::Close();
}

static double RealSeconds() {
    return double(SDL_GetPerformanceCounter()) / double(SDL_GetPerformanceFrequency());
}

// Saves the game if the X server goes away, because Xlib then calls exit(). Must be a thread_local variable:
// these are destroyed before the static variables, which saving needs.
struct EndAtExit {
    ~EndAtExit() {
        stopped = 1;
        End();
    }
};

static void PlayInWindow() {
    HandleSignals();
    thread_local EndAtExit endAtExit;
    Speaker::Open();
    FrameCounter frames;
    double last = RealSeconds();
    bool hadFocus = true;
    while (!ending) {
        Window::HandleSystemEvents();
        ending |= stopped;
        if (Window::HasFocus() != hadFocus) {
            hadFocus = !hadFocus;
            if (hadFocus)
                Speaker::Open(); // in case the sound server has restarted
            else
                Input::LoseAll();
            Speaker::silent = !hadFocus;
            Guarded("focus notice", nullptr, [&] { Application::onFocus(hadFocus); });
        }

        double now = RealSeconds();
        const bool runs = hadFocus || Application::runInBackground;
        int due = runs ? frames.Due(now - last) : 0;
        last = now;
        if (!runs) {
            Window::Show(); // the window may have been resized or uncovered
            SDL_WaitEventTimeout(nullptr, 100);
        } else if (due) {
            for (; due > 0 && !ending; --due)
                Guarded("frame", nullptr, AdvanceFrame);
            Window::Show();
        } else {
            SDL_Delay(uint32_t(frames.UntilNext() * 1000));
        }
    }
}

static bool OpenWindow() {
    if (Files::ClaimSaves())
        return Window::Open();
    LogError(Project::Get().title + " is already running. Its window may be minimised.");
    return false;
}

// Loads the first scene. Returns false, with an error in the log, if that fails.
static bool Begin() try {
    const bool piloted = !pilot.empty();
    if (!(piloted ? Pilot::Begin(pilot, resume) : OpenWindow()))
        return false;
    if (seed)
        Random::Seed(*seed);
    const size_t errors = ErrorCount();
    Scenes::Load(Project::Get().scenes.at(0).Text());
    return ErrorCount() == errors;
} catch (const std::exception& problem) {
    LogError(problem.what());
    return false;
}

int Application::Run(int argc, char** argv) {
    if (std::optional<int> code = TakeOptions(argc, argv))
        return *code;
    if (pilot == "words") {
        Pilot::PrintWords();
        return 0;
    }
    const bool piloted = !pilot.empty(), begun = Begin();
    if (begun) {
        piloted ? Pilot::Play() : PlayInWindow();
        End();
    }
    if (piloted)
        return begun ? Pilot::End(argc, argv) : 1;
    failed |= !begun;
    if (failed && !stopped) // no message box if a signal ended the game: the system may be shutting down
        Window::Tell(LastError());
    Window::Close();
    return failed || gaveUp;
}

} // namespace engine
