#pragma once
// All visible elements of the interface. Painting, touches and searches all go through the elements in the
// same order, so a finger always hits the element that is drawn on top.
#include "engine/ui/graphic.h"

namespace engine {

struct Interface {
    struct Element {
        Graphic* graphic;
        const Rect* rect;
        Painter::Window window; // the element's alpha and its visible area (a mask can hide the rest)
        bool touchable = true, interactable = true;

        bool Contains(Vec2 place) const; // `place` is in world units
    };

    // EachOf calls `call` for each element of this canvas, and Each for each element of all canvases, from
    // back to front.
    template <class F> static void EachOf(const Canvas& canvas, F call);
    template <class F> static void Each(F call);

    // The topmost graphic that catches a touch at `place`; empty if the touch reaches the play field.
    static Element At(Vec2 place);

private:
    friend class Canvas;
    static const std::vector<const Canvas*>& BackToFront();
    static void Enter(const Rect& rect, Element& within);
    static Element Around(const Object& object);
    template <class F> static void Walk(const Object& object, const Canvas& canvas, Element within, F& call);
    static inline auto& canvases = *new std::vector<Canvas*>;
};

template <class F> void Interface::Walk(const Object& object, const Canvas& canvas, Element within, F& call) {
    if (!object.Active())
        return;
    if (const Rect* rect = Rect::Of(object)) {
        const Rect::Parts& parts = rect->GetParts();
        if (parts.canvas && parts.canvas != &canvas && parts.canvas->DrawsItself())
            return;
        Enter(*rect, within);
        if (parts.graphic && parts.graphic->Enabled()) {
            within.graphic = parts.graphic;
            within.rect = rect;
            call(within);
        }
    }
    object.EachChild([&](const Object& child) { Walk(child, canvas, within, call); });
}

template <class F> void Interface::EachOf(const Canvas& canvas, F call) {
    Walk(canvas.object, canvas, Around(canvas.object), call);
}

template <class F> void Interface::Each(F call) {
    for (const Canvas* canvas : BackToFront())
        EachOf(*canvas, call);
}

} // namespace engine
