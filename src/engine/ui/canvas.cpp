#include "engine/draw/camera.h"
#include "engine/object/log.h"
#include "engine/ui/interface.h"
#include "engine/ui/pointer.h"

namespace engine {

COMPONENT(Canvas);
COMPONENT(CanvasGroup);
COMPONENT(Mask);

// ---- canvases ---------------------------------------------------------------------------------------------

bool Canvas::IsRoot() const { return !object.Parent() || !object.Parent()->GetInParents<Canvas>(); }
bool Canvas::DrawsItself() const { return Enabled() && (overrideSorting || IsRoot()); }

void Canvas::Attach(bool on) {
    Renderer::Attach(on);
    if (on)
        Interface::canvases.push_back(this);
    else
        std::erase(Interface::canvases, this);
}

// Makes a root canvas fill the camera's view. Without a camera, the canvas keeps its size and scale.
void Canvas::FollowCamera() {
    Ref<Camera> camera = Camera::Main();
    Rect* rect = Rect::Of(object);
    if (!camera || !rect || !IsRoot())
        return;
    Vec2 view = camera->ViewportToWorld({1, 1}) - camera->ViewportToWorld({0, 0});
    float scale = std::pow(view.x / reference.x, 1 - match) * std::pow(view.y / reference.y, match);
    Vec2 middle = camera->transform.Position();
    if (transform.Position() != middle)
        transform.SetPosition(middle);
    if (transform.LocalScale() != Vec2{scale, scale})
        transform.SetLocalScale(scale);
    if (Vec2 size = view / scale; rect->Size() != size)
        rect->SetSize(size);
}

void Canvas::Paint(Painter& painter) {
    if (!DrawsItself())
        return;
    FollowCamera(); // the camera may have moved since OnLateFrame
    Interface::EachOf(*this, [&](const Interface::Element& element) {
        painter.Through(element.window);
        Guarded("Paint", element.graphic, [&] { element.graphic->Paint(painter, *element.rect); });
    });
    painter.Through({});
}

// ---- what canvases show -----------------------------------------------------------------------------------

// Returns the canvases in the order in which Renderers::Paint paints them.
const std::vector<const Canvas*>& Interface::BackToFront() {
    static auto& sorted = *new std::vector<const Canvas*>;
    sorted.clear();
    for (const Canvas* canvas : canvases)
        if (canvas->DrawsItself())
            sorted.insert(std::upper_bound(sorted.begin(), sorted.end(), canvas,
                                           [](const Canvas* a, const Canvas* b) {
                                               int below = a->sortingLayer.Index() - b->sortingLayer.Index();
                                               return below ? below < 0 : a->order < b->order;
                                           }),
                          canvas);
    return sorted;
}

void Interface::Enter(const Rect& rect, Element& within) {
    const Rect::Parts& parts = rect.GetParts();
    if (const CanvasGroup* group = parts.group; group && group->Enabled()) {
        within.window.alpha *= group->alpha;
        within.touchable &= group->blocksRaycasts && group->alpha > 0;
        within.interactable &= group->interactable;
    }
    if (parts.mask && parts.mask->Enabled()) {
        Rect::Box box = rect.WorldBox();
        if (const Vec2 size = rect.Size(); size.x <= 0 || size.y <= 0)
            box.max = box.min; // a mask without any area shows nothing
        Painter::Window& window = within.window;
        window.min = {std::max(window.min.x, box.min.x), std::max(window.min.y, box.min.y)};
        window.max = {std::min(window.max.x, box.max.x), std::min(window.max.y, box.max.y)};
    }
}

// Returns the values that a nested canvas inherits from its parents: masks, fading and whether it takes
// touches.
Interface::Element Interface::Around(const Object& object) {
    Element within{};
    for (const Object* above = object.Parent(); above; above = above->Parent())
        if (const Rect* rect = Rect::Of(*above))
            Enter(*rect, within);
    return within;
}

bool Interface::Element::Contains(Vec2 place) const {
    const Vec2 scale = rect->transform.Scale(); // an element scaled to zero covers nothing
    return scale.x && scale.y && place.x >= window.min.x && place.x <= window.max.x &&
           place.y >= window.min.y && place.y <= window.max.y &&
           rect->LocalBox().Contains(rect->transform.ToLocal(place));
}

// A touch on the dark bars beside the picture hits only what fills the picture, such as a popup's background.
Interface::Element Interface::At(Vec2 place) {
    const Vec2 share = Camera::Main()->WorldToViewport(place);
    const bool inPicture = share == Vec2{Clamp01(share.x), Clamp01(share.y)};
    Element topmost{};
    Each([&](const Element& element) {
        if (!element.touchable || !element.graphic->raycastTarget || (inPicture && !element.Contains(place)))
            return;
        const Ref<PointerTarget> target = PointerTarget::Above(element.graphic->object);
        if (target && (inPicture || target->FillsCanvas()))
            topmost = element;
    });
    return topmost;
}

} // namespace engine
