#pragma once
// What the interface shows at this moment. Painting it, touching it and finding something in it all take the
// same walk, so what is drawn on top is what a finger hits.
#include "engine/ui/graphic.h"

namespace engine {

struct Interface {
    struct Element {
        Graphic* graphic;
        const Rect* rect;
        Painter::Window window; // what the masks and groups above leave of it
        bool touchable = true, interactable = true;

        bool Contains(Vec2 place) const; // in the world
    };

    // Back to front: what this canvas draws, and what all of them do.
    template <class F> static void EachOf(const Canvas& canvas, F call);
    template <class F> static void Each(F call);

    // The topmost graphic that catches a touch there; empty when the touch reaches the play field.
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
