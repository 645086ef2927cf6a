#include "control.h"
#include "../draw/camera.h"
#include "../object/kernel.h"
#include "interface.h"
#include "text.h"

namespace engine {

using Targets = std::vector<Ref<PointerTarget>>;

static void AddOnce(Targets& to, Ref<PointerTarget> target) {
    if (target && std::find(to.begin(), to.end(), target) == to.end())
        to.push_back(target);
}

// ---- what was meant ---------------------------------------------------------------------------------------

static bool Says(const Object& object, std::string_view text) {
    Ref<Text> label = object.Get<Text>();
    return label && label->Plain() == text;
}

// What a field of this name refers to, on any component that is switched on.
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
    Targets bySaying, byName;
    Interface::Each([&](const Interface::Element& element) {
        Ref<PointerTarget> target = PointerTarget::Above(element.graphic->object);
        if (Says(element.graphic->object, wanted))
            AddOnce(bySaying, target);
        if (target && target->object.name.Text() == wanted)
            AddOnce(byName, target);
    });
    for (Ref<PointerTarget>& target : byName)
        AddOnce(bySaying, target);
    AddHeldBy(wanted, bySaying);
    return bySaying;
}

// ---- whether a finger reaches it --------------------------------------------------------------------------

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

static std::string PathOf(const Object& object) {
    std::string name(object.name.Text());
    return object.Parent() ? PathOf(*object.Parent()) + "/" + name : name;
}

// Tries the middle first, then places around it: something small may lie over the middle.
static Control Reach(const Ref<PointerTarget>& target) {
    Control control{target, {}, "'" + PathOf(target->object) + "' is not on the screen"};
    if (!target->Interactable())
        control.problem = "'" + PathOf(target->object) + "' is switched off";
    if (!target->object.Active() || !target->Interactable())
        return control;
    std::vector<Rect::Box> parts;
    Interface::Each([&](const Interface::Element& element) {
        if (element.graphic->raycastTarget && IsSeen(element) &&
            PointerTarget::Above(element.graphic->object) == target)
            parts.push_back(SeenPart(element));
    });
    for (const Rect::Box& part : parts)
        for (Vec2 share : {Vec2{0.5f, 0.5f}, Vec2{0.5f, 0.25f}, Vec2{0.5f, 0.75f}, Vec2{0.2f, 0.5f},
                           Vec2{0.8f, 0.5f}, Vec2{0.1f, 0.1f}, Vec2{0.9f, 0.9f}}) {
            Vec2 place = part.min + part.Size() * share;
            Interface::Element hit = Interface::At(place);
            if (hit.graphic && PointerTarget::Above(hit.graphic->object) == target && hit.interactable) {
                control.pixel = Camera::Main()->WorldToScreen(place);
                control.problem.clear();
                return control;
            }
            if (hit.graphic)
                control.problem = "'" + PathOf(target->object) + "' is covered by '" +
                                  PathOf(hit.graphic->object) + "', or its group is switched off";
        }
    return control;
}

Control FindControl(std::string_view wanted) {
    Control best{
        {}, {}, "nothing on the screen that can be pressed shows or is called '" + std::string(wanted) + "'"};
    if (!Camera::Main())
        return best;
    for (const Ref<PointerTarget>& target : FindMeant(wanted)) {
        Control control = Reach(target);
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
