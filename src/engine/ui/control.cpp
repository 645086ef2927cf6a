#include "engine/ui/control.h"
#include "engine/draw/camera.h"
#include "engine/object/kernel.h"
#include "engine/ui/interface.h"
#include "engine/ui/text.h"
#include <optional>

namespace engine {

using Targets = std::vector<Ref<PointerTarget>>;

static void AddOnce(Targets& to, Ref<PointerTarget> target) {
    if (target && std::find(to.begin(), to.end(), target) == to.end())
        to.push_back(target);
}

// ---- controls by text, name or field ----------------------------------------------------------------------

static bool Says(const Object& object, std::string_view text) {
    Ref<Text> label = object.Get<Text>();
    return label && label->Plain() == text;
}

// Finds fields of this name in the components of all active objects, and adds the controls that they refer
// to.
static void AddHeldBy(std::string_view field, Targets& to) {
    struct Search {
        std::string_view field;
        Targets& to;
    } search{field, to};
    EachActive(
        [](const Object& object, void* with) {
            auto& [field, to] = *static_cast<Search*>(with);
            for (const Component* component : object.Components()) {
                const Field* found = component->GetType().Find(field);
                if (!found || !found->kind->repoint || found->kind->size != sizeof(Ref<Object>))
                    continue;
                auto* place = reinterpret_cast<const char*>(component) + found->offset;
                if (Object* held = Kernel::ObjectOf(reinterpret_cast<const Ref<Object>*>(place)->Id()))
                    AddOnce(to, held->Get<PointerTarget>());
            }
            return false;
        },
        &search);
}

static Targets FindMeant(std::string_view wanted) {
    Targets bySaying, byName, byField, held;
    AddHeldBy(wanted, held);
    Interface::Each([&](const Interface::Element& element) {
        Ref<PointerTarget> target = PointerTarget::Above(element.graphic->object);
        if (Says(element.graphic->object, wanted))
            AddOnce(bySaying, target);
        if (target && target->object.name.Text() == wanted)
            AddOnce(byName, target);
        // Adds the targets of `held` in drawing order, because that order is the same in every run.
        if (std::ranges::count(held, target))
            AddOnce(byField, target);
    });
    for (const Targets* found : {&byName, &byField, &held})
        for (const Ref<PointerTarget>& target : *found)
            AddOnce(bySaying, target);
    return bySaying;
}

// ---- whether a finger reaches a control -------------------------------------------------------------------

// The part of an element that is on the screen and not cut off.
static Rect::Box SeenPart(const Interface::Element& element) {
    Ref<Camera> camera = Camera::Main();
    Rect::Box box = element.rect->WorldBox();
    for (auto [min, max] : {std::pair{element.window.min, element.window.max},
                            std::pair{camera->ViewportToWorld({0, 0}), camera->ViewportToWorld({1, 1})}}) {
        box.min = {std::max(box.min.x, min.x), std::max(box.min.y, min.y)};
        box.max = {std::min(box.max.x, max.x), std::min(box.max.y, max.y)};
    }
    return box;
}

static bool IsSeen(const Interface::Element& element) {
    Rect::Box part = SeenPart(element);
    return element.window.alpha > 0.01f && element.graphic->color.a > 0.01f && part.max.x > part.min.x &&
           part.max.y > part.min.y;
}

std::string PathOf(const Object& object) {
    std::string name(object.name.Text());
    return object.Parent() ? PathOf(*object.Parent()) + "/" + name : name;
}

// Where a finger presses: the middle of the control's visible part. `seen` is one of its graphics. If the
// control is as high as the screen, it is the background of a popup. The popup covers the middle, so the
// finger presses near the lower edge.
static Vec2 PlaceToPress(const PointerTarget& target, Interface::Element seen) {
    if (const Rect* own = Rect::Of(target.object))
        seen.rect = own;
    const Rect::Box part = SeenPart(seen);
    const float height = part.Size().y, screenHeight = 2 * Camera::Main()->orthographicSize;
    const bool isBackground = height > 0.99f * screenHeight;
    return {part.Middle().x, isBackground ? part.min.y + 0.1f * height : part.Middle().y};
}

// Calls `call` with each control on the screen, and with the first of its graphics.
template <class F> static void EachSeen(F call) {
    Targets known;
    Interface::Each([&](const Interface::Element& element) {
        if (!element.graphic->raycastTarget)
            return;
        Ref<PointerTarget> target = PointerTarget::Above(element.graphic->object);
        if (!target || std::find(known.rbegin(), known.rend(), target) != known.rend() || !IsSeen(element))
            return;
        known.push_back(target);
        call(target, element);
    });
}

Control ReachControl(const Ref<PointerTarget>& target) {
    auto refused = [&](const std::string& why) {
        return Control{target, {}, "'" + PathOf(target->object) + "' " + why};
    };
    if (!target->Interactable())
        return refused("is switched off");
    std::optional<Vec2> place;
    EachSeen([&](const Ref<PointerTarget>& seen, const Interface::Element& element) {
        if (seen == target)
            place = PlaceToPress(*target, element);
    });
    if (!place)
        return refused("is not on the screen");
    Interface::Element hit = Interface::At(*place);
    if (!hit.graphic)
        return refused("catches no touch where a finger presses it");
    if (PointerTarget::Above(hit.graphic->object) != target)
        return refused("is covered by '" + PathOf(hit.graphic->object) + "'");
    if (!hit.interactable)
        return refused("is in a group that is switched off");
    return {target, Camera::Main()->WorldToScreen(*place), {}};
}

std::vector<Control> SeenControls() {
    std::vector<Control> controls;
    if (Ref<Camera> camera = Camera::Main())
        EachSeen([&](const Ref<PointerTarget>& target, const Interface::Element& element) {
            controls.push_back({target, camera->WorldToScreen(PlaceToPress(*target, element)), {}});
        });
    return controls;
}

Control FindControl(std::string_view wanted) {
    Control best{{}, {}, "no control on the screen has the text or name '" + std::string(wanted) + "'"};
    if (!Camera::Main())
        return best;
    for (const Ref<PointerTarget>& target : FindMeant(wanted)) {
        Control control = ReachControl(target);
        if (control)
            return control;
        if (!best.target)
            best = control;
    }
    return best;
}

bool ShowsText(std::string_view part) {
    bool shown = false;
    Interface::Each([&](const Interface::Element& element) {
        if (auto* label = As<Text>(*element.graphic); !shown && label && IsSeen(element))
            shown = label->Plain().find(part) != std::string::npos;
    });
    return shown;
}

} // namespace engine
