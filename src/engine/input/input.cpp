/*
 * Collects reports of touches, keys, text and the wheel, and applies them in NextFrame, so that
 * what the game reads stays the same during a frame. Take applies one report at a time, in the
 * order of arrival. A touch changes its phase at most once a frame: a press and release that
 * arrive together are seen as Down in one frame and Up in the next.
 */
#include "engine/input/input.h"
#include "engine/input/keyboard.h"
#include <SDL2/SDL.h>
#include <string>
#include <vector>

namespace engine {

struct Report {
    // Kinds that have a finger's place come first, so that `kind <= Move` finds them.
    enum Kind : uint8_t { Press, Continue, Move, Release, Lose, Turn, Key, Text } kind;
    int64_t finger = 0;
    Vec2 place;
    std::string text = {};
    Vec2 turn = {}; // how far the mouse's wheel was turned
};

static auto& reports = *new std::vector<Report>;
static auto& touches = *new std::vector<Touch>;
static auto& keys = *new std::vector<std::string>;
static auto& typed = *new std::string;
static Vec2 wheel, mouse;

std::span<const Touch> Input::Touches() { return touches; }
Vec2 Input::Wheel() { return wheel; }
Vec2 Input::Mouse() { return mouse; }
std::string_view Input::Typed() { return typed; }
// Without SDL's video, this does nothing.
void Input::WantText(bool wanted) {
    if (SDL_WasInit(SDL_INIT_VIDEO))
        wanted ? SDL_StartTextInput() : SDL_StopTextInput();
}

void Input::Press(Vec2 place, int64_t finger) { reports.push_back({Report::Press, finger, place}); }
void Input::Move(Vec2 place, int64_t finger) { reports.push_back({Report::Move, finger, place}); }
void Input::Continue(Vec2 place, int64_t finger) { reports.push_back({Report::Continue, finger, place}); }
void Input::Release(int64_t finger) { reports.push_back({Report::Release, finger, {}}); }
void Input::LoseAll() {
    for (const Touch& touch : touches)
        reports.push_back({Report::Lose, touch.finger, {}});
    // Presses still waiting in the list aren't in `touches` yet, so they need their own Lose. The
    // loop appends to the list it reads, hence the fixed end and the index in place of an
    // iterator.
    for (size_t i = 0, n = reports.size(); i < n; ++i)
        if (reports[i].kind <= Report::Continue)
            reports.push_back({Report::Lose, reports[i].finger, {}});
}
void Input::Turn(Vec2 by) { reports.push_back({Report::Turn, 0, {}, {}, by}); }
void Input::PressKey(std::string_view key) { reports.push_back({Report::Key, 0, {}, std::string(key)}); }
void Input::Type(std::string_view text) { reports.push_back({Report::Text, 0, {}, std::string(text)}); }

bool Keyboard::Down(std::string_view key) { return std::find(keys.begin(), keys.end(), key) != keys.end(); }
bool Keyboard::Back() { return Down("Escape") || Down("AC Back"); }

// Applies the report. Returns false if the report must wait for the next frame, because its finger has
// already been pressed or released in this frame.
static bool Take(Report& report) {
    auto touch = std::find_if(touches.begin(), touches.end(),
                              [&](const Touch& t) { return t.finger == report.finger; });
    bool known = touch != touches.end();
    // Done before the finger is looked up, so the place follows the mouse even while no button is
    // down.
    if (report.finger == Input::kMouse && report.kind <= Report::Move)
        mouse = report.place;
    switch (report.kind) {
    case Report::Press:
        // A press right after a release in the same frame waits until the old touch is removed,
        // and then starts a new one.
        if (known)
            return touch->phase == Touch::Held; // a second press without a release changes nothing
        touches.push_back({Touch::Down, report.finger, report.place, false});
        return true;
    case Report::Continue:
        // An unknown finger starts as Held, so the game never sees it go Down. For a known one,
        // this is a move.
        if (!known) {
            touches.push_back({Touch::Held, report.finger, report.place, false});
            return true;
        }
        [[fallthrough]];
    case Report::Move:
    case Report::Release:
    case Report::Lose:
        if (!known)
            return true;
        // Several moves can apply in one frame, since they leave the touch Held; the last place
        // counts.
        if (touch->phase != Touch::Held)
            return false;
        if (report.kind <= Report::Move)
            touch->place = report.place;
        else
            touch->phase = Touch::Up;
        touch->lost = report.kind == Report::Lose;
        return true;
    case Report::Turn:
        wheel += report.turn;
        return true;
    case Report::Key:
        keys.push_back(std::move(report.text));
        return true;
    case Report::Text:
        typed += report.text;
        return true;
    }
    return true;
}

void Input::NextFrame() {
    // Up has now been visible for one frame. Removing comes first, or the loop below would turn
    // ended touches back into Held.
    std::erase_if(touches, [](const Touch& t) { return t.phase == Touch::Up; });
    for (Touch& touch : touches)
        touch.phase = Touch::Held;
    wheel = {};
    keys.clear();
    typed.clear();
    // Stops at the first report that must wait. All later ones wait with it, even keys and other
    // fingers, so the order is kept.
    reports.erase(reports.begin(), std::find_if_not(reports.begin(), reports.end(), Take));
}

} // namespace engine
