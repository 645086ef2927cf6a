#include "application.h"
#include "../frame.h"
#include "../input/input.h"
#include "../object/log.h"
#include "../object/project.h"
#include "../object/random.h"
#include "../object/scene.h"
#include "../sound/mixer.h"
#include "files.h"
#include "frame_counter.h"
#include "pilot.h"
#include "window.h"
#include <SDL2/SDL.h>
#include <charconv>
#include <csignal>

namespace engine {

Event<bool> Application::onFocus;
Event<> Application::onQuit;

static volatile std::sig_atomic_t stopped = 0; // by a signal
static bool ending = false, quitting = false;

std::string Application::Version() { return PROJECT_VERSION; }
void Application::Quit() { ending = true; }
bool Application::Quitting() { return quitting; }
void Application::SendToBackground() { Window::Minimise(); }
bool Application::IsPhone() {
    std::string_view system = SDL_GetPlatform();
    return system == "Android" || system == "iOS";
}

// ---- the start's options ----------------------------------------------------------------------------------

static auto& developers = *new std::vector<std::string>;
static auto& pilot = *new std::string; // the script that it plays
static auto& resume = *new std::string;
static std::optional<uint64_t> seed;

std::optional<std::string> Application::Option(std::string_view name) {
    for (const std::string& option : developers) {
        size_t end = std::min(option.find('='), option.size());
        if (option.compare(0, end, name) == 0)
            return option.substr(std::min(end + 1, option.size()));
    }
    return {};
}

static constexpr const char* kUsage =
    "  --save FOLDER    keep the player's progress there\n"
    "  --seed N         the same number gives the same chances\n"
    "  --pilot FILE     plays that script, without a window; see tests/pilot/run\n"
    "  --dev NAME       for developers\n";

static bool TakeOption(std::string_view name, const std::string& value) {
    if (name == "--save") {
        Files::SetSaves(value);
    } else if (name == "--dev") {
        developers.push_back(value);
    } else if (name == "--pilot") {
        pilot = value;
    } else if (name == "--resume") {
        resume = value;
    } else if (name == "--seed") {
        auto [end, failed] = std::from_chars(value.data(), value.data() + value.size(), seed.emplace());
        return failed == std::errc() && !*end;
    } else {
        return false;
    }
    return true;
}

static bool TakeOptions(int argc, char** argv) {
    for (int i = 1; i < argc; i += 2)
        if (i + 1 == argc || !TakeOption(argv[i], argv[i + 1]))
            return false;
    return true;
}

// ---- the program's life -----------------------------------------------------------------------------------

static void HearSignals() {
    // The second one ends the program at once, should it hang.
    struct sigaction once {};
    once.sa_handler = [](int) { stopped = 1; };
    once.sa_flags = int(SA_RESETHAND);
    for (int signal : {SIGINT, SIGTERM, SIGHUP})
        sigaction(signal, &once, nullptr);
    std::signal(SIGPIPE, SIG_IGN); // who reads the log may go first; the game still has to save
}

static void End() {
    if (std::exchange(quitting, true))
        return;
    Guarded("quit notice", nullptr, [] { Application::onQuit(); });
    Speaker::Close();
}

static double RealSeconds() {
    return double(SDL_GetPerformanceCounter()) / double(SDL_GetPerformanceFrequency());
}

static void PlayInWindow() {
    HearSignals();
    std::atexit(End); // when the whole screen is taken away, its library ends the program
    Speaker::Open();
    FrameCounter frames;
    double last = RealSeconds();
    bool hadFocus = true;
    while (!ending) {
        Window::HearSystem();
        ending |= stopped;
        if (Window::HasFocus() != hadFocus) {
            hadFocus = !hadFocus;
            if (!hadFocus)
                Input::LoseAll();
            Speaker::silent = !hadFocus;
            Guarded("focus notice", nullptr, [&] { Application::onFocus(hadFocus); });
        }

        double now = RealSeconds();
        int due = hadFocus ? frames.Due(now - last) : 0;
        last = now;
        if (!hadFocus) {
            Window::Show(); // it may have been resized or uncovered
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

static bool LoadFirstScene() {
    size_t errors = ErrorCount();
    Guarded("first scene", nullptr, [] { Scenes::Load(Project::Get().scenes.at(0).Text()); });
    return ErrorCount() == errors;
}

int Application::Run(int argc, char** argv) {
    if (!TakeOptions(argc, argv)) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    if (pilot == "words") {
        Pilot::PrintWords();
        return 0;
    }
    bool piloted = !pilot.empty();
    if (!(piloted ? Pilot::Begin(pilot, resume) : Window::Open()))
        return 1;
    if (seed)
        Random::Seed(*seed);
    if (!LoadFirstScene())
        return 1;
    piloted ? Pilot::Play() : PlayInWindow();
    End();
    if (piloted)
        return Pilot::End(argc, argv);
    Window::Close();
    return 0;
}

} // namespace engine
