/*
 * Feeds the game random input frame by frame and reports when the game seems stuck. Play counts
 * the frame, then continues a drag, steers in a fight, waits, or draws a new act by weight. Fault
 * measures its time limits with the same counter, so they are right only if Play runs once in each
 * frame. When Fault sees a new situation, it also ends the impatience that changes what Play
 * chooses.
 */
#include "engine/platform/random_player.h"
#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/object/format.h"
#include "engine/platform/application.h"
#include "engine/platform/calendar.h"
#include "engine/platform/pilot.h"
#include "engine/ui/control.h"
#include "engine/ui/interface.h"

namespace engine {

static constexpr int kSecond = 60; // frames
static constexpr int kLongestWithoutTouch = 20 * kSecond;
// After a minute in one situation, the player only looks for a way out. After two minutes, it reports a
// fault.
static constexpr int kPatience = 60 * kSecond;

// Both watches start at the first frame. Counted from 0, a player that begins at frame 5000 while
// touches are off would report a fault at its first check.
RandomPlayer::RandomPlayer(const PilotGame& game, uint64_t seed, int firstFrame)
    : game_(game),
      chance_(uint32_t(seed * 1000003 + uint64_t(firstFrame))),
      hasty_(seed % 2 == 0),
      frame_(firstFrame),
      situationSince_(firstFrame),
      touchedLast_(firstFrame) {}

// ---- playing ----------------------------------------------------------------------------------------------

void RandomPlayer::Play() {
    ++frame_;
    if (!Camera::Main())
        return;
    if (dragFramesLeft_ > 0) {
        // A drag shuts out other acts until it ends. Its last frame only releases: of 4 frames,
        // three move by a quarter of the way each.
        --dragFramesLeft_ ? Input::Move(dragAt_ += dragStep_) : Input::Release();
    } else if (frame_ < nextAct_) {
        if (game_.Fighting())
            Pilot::Steer(steerTo_);
    } else if (game_.Fighting() && !Impatient() && Below(60) > 0) {
        // Two times in three it heads for the prey, otherwise for a random place, and it keeps to
        // that place for 30 frames. One decision in 60 goes to an ordinary act instead.
        steerTo_ = Below(3) ? game_.Prey() : Camera::Main()->ScreenToWorld(AnyPixel());
        nextAct_ = frame_ + kSecond / 2;
    } else {
        Pilot::LetGo();
        // A hasty player waits only 2 to 7 frames half the time; the other waits last 12 to 61.
        // This must come before Act, because Linger replaces the value.
        nextAct_ = frame_ + (hasty_ && Below(2) ? 2 + Below(6) : 12 + Below(50));
        Act();
    }
}

bool RandomPlayer::Impatient() const { return frame_ - situationSince_ > kPatience; }

void RandomPlayer::Act() {
    if (Impatient())
        return Below(4) ? TapControl() : Below(2) ? PressBack() : TapAnywhere();
    static constexpr std::pair<int, void (RandomPlayer::*)()> kActs[] = {
        // how many of 2000 actions are of each kind
        {1230, &RandomPlayer::TapControl}, {200, &RandomPlayer::TapAgain}, {130, &RandomPlayer::TapAnywhere},
        {140, &RandomPlayer::Drag},        {80, &RandomPlayer::TurnWheel}, {130, &RandomPlayer::PressBack},
        {60, &RandomPlayer::Linger},       {15, &RandomPlayer::TypeText},  {4, &RandomPlayer::LoseFocus},
        {9, &RandomPlayer::MoveClock},     {2, &RandomPlayer::Restart}};
    // The shares add up to 2000, so each lot selects an act. Lot 1300 becomes 70 after the first
    // share and -130 after the second, which selects TapAgain.
    int lot = Below(2000);
    for (auto [share, act] : kActs)
        if ((lot -= share) < 0)
            return (this->*act)();
}

// ---- its acts ---------------------------------------------------------------------------------------------

Vec2 RandomPlayer::AnyPixel() {
    Ref<Camera> camera = Camera::Main();
    return camera->WorldToScreen(camera->ViewportToWorld({Between(0, 1), Between(0, 1)}));
}

void RandomPlayer::Tap(Vec2 pixel, std::string what) {
    Note(std::move(what));
    Input::Press(lastTap_ = pixel);
    Input::Release();
}

static Ref<PointerTarget> TargetAt(Vec2 pixel) {
    Interface::Element hit = Interface::At(Camera::Main()->ScreenToWorld(pixel));
    return hit.graphic ? PointerTarget::Above(hit.graphic->object) : nullptr;
}

// Picks at random two controls that aren't covered, and taps the one that it has tapped less often.
void RandomPlayer::TapControl() {
    std::vector<Control> controls = SeenControls();
    std::erase_if(controls,
                  [](const Control& control) { return control.target->TypeName() == "PointerTarget"; });
    std::string path;
    Vec2 pixel;
    // The picked control moves to the end, where the loop's step removes it, covered or not. So
    // none is tried twice, and the loop ends even if all are covered.
    for (int found = 0; found < 2 && !controls.empty(); controls.pop_back()) {
        std::swap(controls[size_t(Below(int(controls.size())))], controls.back());
        const Control& control = controls.back();
        if (TargetAt(control.pixel) != control.target)
            continue;
        std::string other = PathOf(control.target->object);
        // A control without an entry counts as tapped 0 times. The second candidate wins only with
        // fewer taps than the first; a tie keeps the first.
        if (found == 0 || presses_[other] < presses_[path]) {
            path = std::move(other);
            pixel = control.pixel;
        }
        ++found;
    }
    if (path.empty())
        return;
    ++presses_[path];
    Tap(pixel, "tap " + path);
}

static std::string NameAt(Vec2 pixel) {
    Ref<PointerTarget> target = TargetAt(pixel);
    return target ? PathOf(target->object) : "nothing";
}

void RandomPlayer::TapAnywhere() {
    Vec2 pixel = AnyPixel();
    Tap(pixel, "tap somewhere on " + NameAt(pixel));
}

void RandomPlayer::TapAgain() { Tap(lastTap_, "tap again, on " + NameAt(lastTap_)); }

void RandomPlayer::Drag() {
    dragAt_ = Below(2) ? lastTap_ : AnyPixel();
    dragFramesLeft_ = 4 + Below(20);
    dragStep_ = (AnyPixel() - dragAt_) / float(dragFramesLeft_);
    Note("drag from " + NameAt(dragAt_));
    Input::Press(dragAt_);
}

void RandomPlayer::TurnWheel() {
    Vec2 pixel = Below(2) ? lastTap_ : AnyPixel();
    Note("wheel over " + NameAt(pixel));
    Input::Move(pixel);
    Input::Turn({0, Between(-6, 4)});
}

void RandomPlayer::PressBack() {
    Note("back");
    Input::PressKey("Escape");
}

void RandomPlayer::TypeText() {
    static constexpr const char* kTexts[] = {"Nova", " ", "<b>", "\"{0}\\", "Zoë"};
    const char* text = kTexts[Below(std::size(kTexts))];
    Note(std::string("type ") + text);
    Input::Type(text);
}

void RandomPlayer::LoseFocus() {
    Note("lose the focus");
    // The finger is still down when the focus goes, and the clock moves on by up to 3599 seconds
    // before the focus returns.
    Input::Press(lastTap_);
    Input::LoseAll();
    Application::onFocus(false);
    Calendar::Shift(Below(3600));
    Application::onFocus(true);
}

void RandomPlayer::MoveClock() {
    static constexpr int kHours[] = {1, 5, 12, 24, 24, 24, 72, 24 * 30, 24 * 360, -1, -24};
    const int hours = kHours[Below(std::size(kHours))];
    Note(Format("clock {0}h", hours));
    Calendar::Shift(int64_t(hours) * 3600);
}

void RandomPlayer::Restart() { wantsRestart_ = true; }

// Waits, so that an animation or a countdown can end.
void RandomPlayer::Linger() { nextAct_ = frame_ + kSecond + Below(6 * kSecond); }

// ---- watching ---------------------------------------------------------------------------------------------

std::string RandomPlayer::Fault() {
    // One frame with touches on restarts this count, so it is checked in each frame, unlike the
    // situation.
    if (Pointer::Enabled())
        touchedLast_ = frame_;
    if (frame_ % (kSecond / 4) != 0)
        return {};
    if (std::string now = game_.Situation(); now != situation_) {
        situation_ = std::move(now);
        situationSince_ = frame_;
        Note("    now: " + situation_);
    }
    if (frame_ - touchedLast_ > kLongestWithoutTouch)
        return "touches stay off: " + situation_;
    // Play has been looking for a way out since 3600 frames into this situation. It gets as many
    // frames again before this counts as a fault.
    if (frame_ - situationSince_ > 2 * kPatience)
        return "no way out of: " + situation_;
    return {};
}

void RandomPlayer::Note(std::string act) {
    constexpr size_t kKept = 40;
    acts_.push_back("frame " + std::to_string(frame_) + ": " + act);
    if (acts_.size() > kKept)
        acts_.pop_front();
}

std::string RandomPlayer::LastActs() const {
    std::string lines;
    for (const std::string& act : acts_)
        lines += "  " + act + "\n";
    return lines;
}

} // namespace engine
