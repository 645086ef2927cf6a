#include "engine/ui/pointer.h"
#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/object/log.h"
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
    constexpr float kTremble = 0.35f; // world units that a finger may move while it taps or rests
    return Way(from, to).Length() > kTremble;
}

// ---- what the player has seen -----------------------------------------------------------------------------

// Returns the screen that the control is on, such as a popup. Each screen is a child of a root canvas.
static Object* ScreenOf(const PointerTarget& control) {
    Object* screen = &control.object;
    for (Object* above = screen; above->Parent(); above = above->Parent())
        if (above->Parent()->Get<Canvas>())
            screen = above;
    return screen;
}

// Returns the screen of the pressed control. If the control fills the whole canvas, like the dimmed
// background of a popup, returns the canvas.
static Ref<Object> AimOf(const Ref<PointerTarget>& pressed) {
    if (!pressed)
        return {};
    Object *screen = ScreenOf(*pressed), *layer = screen->Parent();
    const Rect *part = Rect::Of(pressed->object), *whole = layer ? Rect::Of(*layer) : nullptr;
    const bool fills = part && whole && part->Width() >= whole->Width() && part->Height() >= whole->Height();
    return fills ? layer : screen;
}

// The last press that wasn't ignored.
static struct {
    Vec2 place;
    double time = -1;
    Ref<Object> aim;
} lastPress;

// A double tap mustn't press a button that the player hasn't seen. So a quick second tap on the same spot
// counts only for a control that was there at the first tap, and only on the screen that the first tap hit.
// If the first tap hit a popup's dimmed background, or another control that fills its canvas, the second tap
// counts on every screen of that canvas.
static bool IsSeen(const Ref<PointerTarget>& target, Vec2 place) {
    constexpr float kSameSpot = 0.8f;  // world units: 3 mm on a phone
    constexpr float kTimeToSee = 0.6f; // seconds
    if (!target || Clock::real + Clock::kSlack >= lastPress.time + kTimeToSee ||
        Way(lastPress.place, place).Length() > kSameSpot)
        return true;
    const Ref<Object> screen = ScreenOf(*target), aim = lastPress.aim;
    return target->Since() < lastPress.time && (!aim || aim == screen || aim == screen->Parent());
}

// ---- one finger -------------------------------------------------------------------------------------------

static std::optional<int64_t> steering; // the finger that steers the ship

// A finger presses a control, drags a list, or is on the play field, where it can steer the ship. A finger on
// a popup is on the play field as soon as the popup has closed.
struct Finger {
    int64_t id;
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
    Ref<ScrollView> ListFor(Vec2 way) const;
};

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
    const bool isSeen = IsSeen(target, start);
    if (isSeen)
        lastPress = {start, Clock::real, AimOf(target)};
    if (!target || !Pointer::Enabled() || StopLists(target->object) || !isSeen)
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

// The innermost list that can scroll in the finger's direction.
Ref<ScrollView> Finger::ListFor(Vec2 way) const {
    const bool sideways = std::abs(way.x) > std::abs(way.y);
    const Graphic* below = Interface::At(World(start)).graphic;
    const Object* above = control ? &control->object : below ? &below->object : nullptr;
    for (; above; above = above->Parent())
        if (Ref<ScrollView> found = above->Get<ScrollView>(); found && found->CanScroll(sideways))
            return found;
    return {};
}

static bool HasGone(const PointerTarget& owner) { return !owner.object.Active() || !owner.Enabled(); }

void Finger::Follow(Vec2 to) {
    const Vec2 way = Way(std::exchange(place, to), to);
    if ((control && HasGone(*control)) || (list && HasGone(*list)))
        TakeAway();
    if (onField || !Pointer::Enabled())
        return;
    if (list) {
        list->Drag(way);
    } else if (Slips(start, place) && (list = ListFor(Way(start, place)))) {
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

static void TurnWheel() {
    if (Input::Wheel() == Vec2{} || !Pointer::Enabled())
        return;
    if (Interface::Element below = Interface::At(World(Input::Mouse())); below.graphic)
        if (Ref<ScrollView> list = below.graphic->object.GetInParents<ScrollView>())
            list->Turn(Input::Wheel());
}

void Pointer::Dispatch() {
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
