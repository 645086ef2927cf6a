#include "engine/ui/pointer.h"
#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/object/log.h"
#include "engine/ui/control.h"
#include "engine/ui/interface.h"
#include "engine/ui/scroll_view.h"
#include <optional>

namespace engine {

COMPONENT(PointerTarget);

static auto& blocks = *new Holds;
bool Pointer::Enabled() { return !blocks.Any(); }

static bool clicks;
bool Pointer::Clicks() { return clicks; }

// ---- what lies under a finger -----------------------------------------------------------------------------

Ref<PointerTarget> PointerTarget::Above(const Object& object) {
    for (const Object* above = &object; above; above = above->Parent())
        for (Component* component : above->Components())
            if (auto* target = As<PointerTarget>(*component); target && target->Enabled())
                return target;
    return {};
}

static Ref<PointerTarget> AnsweringAt(Vec2 world) {
    Interface::Element element = Interface::At(world);
    Ref<PointerTarget> target;
    if (element.graphic && element.interactable)
        target = PointerTarget::Above(element.graphic->object);
    return target && target->Interactable() ? target : nullptr;
}

// Places are kept in pixels, because the camera may shake while a finger rests.
static Vec2 World(Vec2 pixel) { return Camera::Main()->ScreenToWorld(pixel); }
static Vec2 Way(Vec2 from, Vec2 to) { return World(to) - World(from); }
static bool Slips(Vec2 from, Vec2 to) {
    constexpr float kTremble = 0.35f; // world units; a finger that moves less counts as still
    return Way(from, to).Length() > kTremble;
}

// ---- quick taps -------------------------------------------------------------------------------------------

// For a moment after a tap, controls near it ignore taps if they have come into view since then, because the
// player can't have meant them. Controls that sell something ignore taps for longer. Only taps from before a
// control came into view can silence it, so it soon answers, even if the player never stops tapping. After a
// pause, each tap counts.
struct Tap {
    Vec2 place;
    double time;
    Ref<PointerTarget> hit; // empty if the tap hit nothing
};
static auto& taps = *new std::vector<Tap>; // each press and each click since the last pause
static double lastPress = -1, lastLift = -1, lastSale = -1, lastUncovered = -1;

void Pointer::Uncover() { lastUncovered = Clock::real; }

// Returns the screen that the control is on, such as a popup. Each screen is a child of a root canvas.
static Object* ScreenOf(const PointerTarget& control) {
    Object* screen = &control.object;
    for (Object* above = screen; above->Parent(); above = above->Parent())
        if (above->Parent()->Get<Canvas>())
            screen = above;
    return screen;
}

bool PointerTarget::FillsCanvas() const {
    const Object* canvas = ScreenOf(*this)->Parent();
    const Rect *part = Rect::Of(object), *whole = canvas ? Rect::Of(*canvas) : nullptr;
    return part && whole && part->Width() >= whole->Width() && part->Height() >= whole->Height();
}

static bool LiesAt(const Object& screen, Vec2 place) {
    const Rect* rect = Rect::Of(screen);
    return screen.Active() && rect && rect->WorldBox().Contains(World(place));
}

// Returns whether the control was in view at that tap: switched on, and not covered by a loading screen or by
// the screen that the tap hit. After a tap beside a popup, the other popups count as in view, too, so that
// quick taps can close one after the other. After a sale, all that sells something counts as new.
static bool WasInView(const PointerTarget& control, const Tap& tap) {
    if (control.Since() >= tap.time || lastUncovered >= tap.time || (control.sells && lastSale >= tap.time))
        return false;
    if (!tap.hit)
        return true;
    const Object *screen = ScreenOf(control), *tapped = ScreenOf(*tap.hit);
    return screen == tapped || LiesAt(*tapped, tap.place) ||
           (screen->Parent() == tapped->Parent() && tap.hit->FillsCanvas() && !control.sells);
}

// Remembers the tap, and returns whether it counts: whether the control under it may react.
static bool Counts(const Ref<PointerTarget>& control, Vec2 place) {
    constexpr double kTimeToSee = 0.6, kTimeToSeePrice = 3; // seconds
    constexpr double kTimeToAim = 0.4;                      // after a loading screen
    constexpr double kPauseAfterLift = 0.35;                // ends the haste also for a slow thumb
    constexpr float kSpot = 1.5f, kSpotOfPrice = 4;         // world units; one is 3 mm on a phone
    const double now = Clock::real + Clock::kSlack;
    if (now >= lastPress + kTimeToSee && now >= lastLift + kPauseAfterLift)
        taps.clear();
    const bool sells = control && control->sells;
    // Nobody aims at a loading screen, so the larger spot holds for all controls right after it.
    const float spot = sells || now < lastUncovered + kTimeToAim ? kSpotOfPrice : kSpot;
    const bool counts = !control || std::ranges::all_of(taps, [&](const Tap& tap) {
        return now >= std::max(tap.time, lastUncovered) + (sells ? kTimeToSeePrice : kTimeToSee) ||
               Way(tap.place, place).Length() > spot || WasInView(*control, tap);
    });
    taps.push_back({place, Clock::real, control});
    lastPress = Clock::real;
    return counts;
}

// ---- one finger -------------------------------------------------------------------------------------------

static std::optional<int64_t> steering; // the finger that steers the ship

// A finger presses a control, drags a list, or is on the play field, where it can steer the ship. A finger on
// a popup is on the play field as soon as the popup has closed.
struct Finger {
    int64_t id;
    double since = Clock::real; // when it touched the screen
    Vec2 start, place;
    Ref<PointerTarget> control; // the pressed control, until its OnPointerUp
    Vec2 spot;                  // where the control was pressed, in the control's own units
    Ref<ScrollView> list;
    bool onField = false;
    Vec2 rest; // where the finger last rested; if `place` is far from it, the finger moves

    explicit Finger(const Touch& touch) : id(touch.finger), start(touch.place), place(touch.place) {}
    void Press();
    void Follow(Vec2 to);
    void Release();
    void TakeAway();

private:
    bool HasLeftSpot() const;
    void LeaveControl();
};

// Returns the innermost list around `touched` that can scroll in this direction.
static Ref<ScrollView> ListAround(const Object* touched, Vec2 way) {
    const bool sideways = std::abs(way.x) > std::abs(way.y);
    for (; touched; touched = touched->Parent())
        if (Ref<ScrollView> list = touched->Get<ScrollView>(); list && list->CanScroll(sideways))
            return list;
    return {};
}
static Ref<ScrollView> ListAt(Vec2 world, Vec2 way) {
    const Graphic* below = Interface::At(world).graphic;
    return ListAround(below ? &below->object : nullptr, way);
}

static bool StopLists(const Object& touched) {
    bool flew = false;
    for (const Object* above = &touched; above; above = above->Parent())
        if (Ref<ScrollView> list = above->Get<ScrollView>())
            flew |= list->Stop();
    return flew;
}

// A touch on a list that scrolls fast only stops the list, because nobody can aim at moving controls.
void Finger::Press() {
    const Graphic* below = Interface::At(World(start)).graphic;
    const Ref<PointerTarget> target = below ? PointerTarget::Above(below->object) : nullptr;
    const bool counts = Counts(target, start);
    if (!target || !Pointer::Enabled() || StopLists(target->object) || !counts)
        return;
    if (!(control = AnsweringAt(World(start))))
        return;
    spot = control->transform.ToLocal(World(start));
    Guarded("OnPointerDown", control.Find(), [&] { control->OnPointerDown(World(start)); });
}

// Returns whether the finger has moved away from the spot that it pressed. A small movement doesn't count,
// because a thumb rolls a little when it taps.
bool Finger::HasLeftSpot() const {
    constexpr float kRoll = 1.5f; // world units that a thumb may roll during a tap
    return Distance(control->transform.ToWorld(spot), World(place)) > kRoll;
}

void Finger::LeaveControl() {
    if (Ref<PointerTarget> left = std::exchange(control, {}))
        Guarded("OnPointerUp", left.Find(), [&] { left->OnPointerUp(World(place)); });
}

void Finger::TakeAway() {
    LeaveControl();
    list = nullptr;
}

static bool HasGone(const PointerTarget& owner) { return !owner.object.Active() || !owner.Enabled(); }

void Finger::Follow(Vec2 to) {
    const Vec2 way = Way(std::exchange(place, to), to);
    if ((control && HasGone(*control)) || (list && HasGone(*list)))
        TakeAway();
    if (onField || !Pointer::Enabled())
        return;
    const Vec2 whole = Way(start, place);
    if (list) {
        list->Drag(way);
    } else if (Slips(start, place) &&
               (list = control ? ListAround(&control->object, whole) : ListAt(World(start), whole))) {
        LeaveControl();
    } else if (control && HasLeftSpot()) {
        LeaveControl();
    } else if (!control && !Interface::At(World(start)).graphic) {
        onField = true;
        rest = place;
        steering = steering.value_or(id);
    }
}

// Clicks the control if the finger is still on it or hasn't moved. A pressed button shrinks, so its edge may
// move away from a finger that stays still.
void Finger::Release() {
    const Ref<PointerTarget> pressed = control;
    const bool isTap =
        pressed &&
        AnsweringAt(Slips(start, place) ? World(place) : pressed->transform.ToWorld(spot)) == pressed;
    TakeAway();
    if (!isTap || !pressed || !Pointer::Enabled())
        return;
    if (pressed->sells) {
        if (lastSale >= since)
            return; // another finger has bought something in the meantime
        lastSale = Clock::real;
    }
    taps.push_back({start, Clock::real, pressed}); // after a slow tap, what it has opened is new, too
    clicks = true;
    Guarded("OnPointerClick", pressed.Find(), [&] { pressed->OnPointerClick(); });
    clicks = false;
}

static auto& fingers = *new std::vector<Finger>;

Hold Pointer::Block(const Component& holder) {
    for (Finger& finger : fingers)
        finger.TakeAway();
    return blocks.Add(holder);
}

// ---- from frame to frame ----------------------------------------------------------------------------------

static bool tookHold;
static Vec2 placeOfSteering;

bool Pointer::Down() { return tookHold; }
bool Pointer::Held() { return steering.has_value(); }
Vec2 Pointer::Place() { return placeOfSteering; }

static void Handle(const Touch& touch) {
    auto finger = std::ranges::find(fingers, touch.finger, &Finger::id);
    if (finger == fingers.end()) {
        finger = fingers.emplace(finger, touch);
        if (touch.phase == Touch::Down) // without a reported press, the finger presses no control
            finger->Press();
    }
    if (!touch.lost)
        finger->Follow(touch.place);
    if (touch.phase != Touch::Up)
        return;
    lastLift = Clock::real;
    touch.lost ? finger->TakeAway() : finger->Release();
    if (steering == touch.finger)
        steering.reset();
    fingers.erase(finger);
}

// Chooses the finger that steers the ship: one that moves on the play field. A resting finger that trembles
// doesn't count as moving.
static void ChooseSteering() {
    auto moves = [](const Finger& finger) { return finger.onField && Slips(finger.rest, finger.place); };
    const auto mover = std::ranges::find_if(fingers, moves);
    if (mover == fingers.end())
        return;
    auto steers = [](const Finger& finger) { return finger.id == steering; };
    if (const auto now = std::ranges::find_if(fingers, steers); now == fingers.end() || !moves(*now))
        steering = mover->id;
    for (Finger& finger : fingers)
        finger.rest = finger.place;
}

// The wheel scrolls the list under the mouse. If there is no list, because the mouse is still on the toolbar,
// for example, the wheel scrolls the topmost list that a finger can reach.
static void TurnWheel() {
    const Vec2 way = Input::Wheel();
    if (way == Vec2{} || !Pointer::Enabled())
        return;
    Ref<ScrollView> list = ListAt(World(Input::Mouse()), way);
    if (!list)
        for (const Control& control : SeenControls())
            if (Ref<ScrollView> reached = ListAt(World(control.pixel), way))
                list = reached;
    if (list)
        list->Turn(way);
}

void Pointer::Dispatch() {
    hidesArrow = false;
    if (!Camera::Main()) { // without a camera, there is nothing to touch
        fingers.clear();
        steering.reset();
        return;
    }
    const std::optional<int64_t> before = steering;
    TurnWheel();
    for (const Touch& touch : Input::Touches())
        Handle(touch);
    ChooseSteering();
    tookHold = steering && steering != before;
    for (const Finger& finger : fingers)
        if (finger.id == steering)
            placeOfSteering = finger.place;
}

} // namespace engine
