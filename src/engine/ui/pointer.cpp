#include "pointer.h"
#include "../draw/camera.h"
#include "../input/input.h"
#include "../object/log.h"
#include "interface.h"
#include "scroll_view.h"

namespace engine {

COMPONENT(PointerTarget);

// ---- which finger counts ----------------------------------------------------------------------------------

enum class Phase { None, Down, Held, Up };
static Phase phase;
static bool lost;   // up, because the system took the touch away
static bool rested; // down, but it has been on the screen for longer
static int64_t finger;
static Vec2 place;
static auto& blocks = *new Holds;

bool Pointer::Down() { return phase == Phase::Down; }
bool Pointer::Held() { return phase == Phase::Down || phase == Phase::Held; }
bool Pointer::Up() { return phase == Phase::Up; }
Vec2 Pointer::Place() { return place; }
int Pointer::TouchCount() { return int(Input::Touches().size()); }
bool Pointer::Enabled() { return !blocks.Any(); }

// ---- what it touches --------------------------------------------------------------------------------------

Ref<PointerTarget> PointerTarget::Above(const Object& object) {
    for (const Object* above = &object; above; above = above->Parent())
        for (Component* component : above->Components())
            if (auto* target = As<PointerTarget>(*component); target && target->Enabled())
                return target;
    return {};
}

// One touch, from its press to its release.
static struct {
    Ref<PointerTarget> target; // pressed, and still to hear of its release
    Ref<Object> touched;
    Ref<ScrollView> scrolled;
    Vec2 start, last; // world
    bool onInterface = false, slipped = false;
} touch;

static Ref<PointerTarget> AnsweringAt(Vec2 world) {
    Interface::Element element = Interface::At(world);
    Ref<PointerTarget> target;
    if (element.graphic && element.interactable)
        target = PointerTarget::Above(element.graphic->object);
    return target && target->Interactable() ? target : nullptr;
}

static void LetGo() {
    Ref<PointerTarget> target = std::exchange(touch.target, {});
    if (target)
        Guarded("OnPointerUp", target.Find(), [&] { target->OnPointerUp(touch.last); });
}

static void Press(Vec2 world) {
    Interface::Element element = Interface::At(world);
    touch = {};
    touch.start = touch.last = world;
    touch.onInterface = element.graphic;
    if (blocks.Any() || !element.graphic)
        return;
    touch.touched = &element.graphic->object;
    if (rested)
        return;
    if (Ref<ScrollView> list = touch.touched->GetInParents<ScrollView>())
        list->Stop();
    if ((touch.target = AnsweringAt(world)))
        Guarded("OnPointerDown", touch.target.Find(), [&] { touch.target->OnPointerDown(world); });
}

// The innermost list that can go where the finger goes takes the touch from whatever it began on.
static Ref<ScrollView> ListFor(Vec2 way) {
    bool sideways = std::abs(way.x) > std::abs(way.y);
    for (const Object* above = touch.touched.Find(); above; above = above->Parent())
        if (Ref<ScrollView> list = above->Get<ScrollView>(); list && list->CanScroll(sideways))
            return list;
    return {};
}

static void Drag(Vec2 world) {
    constexpr float kSlip = 0.35f; // world units that a finger may slip in a tap
    if (touch.target && !(touch.target->object.Active() && touch.target->Enabled()))
        LetGo();
    if (touch.touched && !touch.touched->Active())
        touch.onInterface = false; // a screen that has closed leaves the finger to the game
    if (!touch.slipped && Distance(world, touch.start) > kSlip) {
        touch.slipped = true;
        touch.scrolled = ListFor(world - touch.start);
        if (touch.scrolled)
            LetGo();
    } else if (touch.scrolled) {
        touch.scrolled->Drag(world - touch.last);
    }
    touch.last = world;
}

static void TakeAway() {
    LetGo();
    if (touch.scrolled)
        touch.scrolled->Release();
    touch.touched = nullptr;
    touch.scrolled = nullptr;
}

static void Release(Vec2 world) {
    touch.last = world;
    Ref<PointerTarget> target = touch.target;
    bool clicked = target && AnsweringAt(world) == target;
    TakeAway();
    if (clicked && target && !blocks.Any())
        Guarded("OnPointerClick", target.Find(), [&] { target->OnPointerClick(); });
}

Hold Pointer::Block(const Component& holder) {
    TakeAway();
    return blocks.Add(holder);
}

bool Pointer::OverInterface() {
    Ref<Camera> camera = Camera::Main();
    return (Held() && touch.onInterface) || (camera && Interface::At(camera->ScreenToWorld(place)).graphic);
}

// ---- from frame to frame ----------------------------------------------------------------------------------

// A thumb that steers must not keep another finger from a button.
static bool TakesOver(const Touch& other) {
    Ref<Camera> camera = Camera::Main();
    return other.phase == Touch::Down && Pointer::Held() && Pointer::Enabled() && !touch.scrolled && camera &&
           AnsweringAt(camera->ScreenToWorld(other.place));
}

static void Follow(std::span<const Touch> touches) {
    bool holding = Pointer::Held();
    auto next = std::find_if(touches.begin(), touches.end(), TakesOver);
    if (next != touches.end()) {
        LetGo();
        holding = false;
    } else {
        next = std::find_if(touches.begin(), touches.end(), [&](const Touch& t) {
            return holding ? t.finger == finger : t.phase != Touch::Up;
        });
    }
    if (next == touches.end()) {
        phase = holding ? Phase::Up : Phase::None;
        return;
    }
    phase = next->phase == Touch::Up ? Phase::Up : holding ? Phase::Held : Phase::Down;
    lost = next->lost;
    rested = next->phase == Touch::Held;
    finger = next->finger;
    place = next->place;
}

void Pointer::Dispatch() {
    Follow(Input::Touches());
    Ref<Camera> camera = Camera::Main();
    if (camera && Enabled() && Input::Wheel() != Vec2{})
        if (Interface::Element below = Interface::At(camera->ScreenToWorld(Input::Mouse())); below.graphic)
            if (Ref<ScrollView> list = below.graphic->object.GetInParents<ScrollView>())
                list->Turn(Input::Wheel());
    if (phase == Phase::None || !camera)
        return;
    Vec2 world = camera->ScreenToWorld(place);
    if (phase == Phase::Down)
        Press(world);
    else if (phase == Phase::Held)
        Drag(world);
    else
        lost ? TakeAway() : Release(world);
}

} // namespace engine
