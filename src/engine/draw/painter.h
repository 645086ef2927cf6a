#pragma once
// Collects what a frame shows as one list of quads, from back to front. Renderers paint into it. Nearly all
// pictures share one texture, and light is added by the same blend function that covers, so the graphics card
// gets it all in a few calls.
#include "renderer.h"

namespace engine {

struct Vertex {
    Vec2 place;  // world units
    Vec2 inside; // of the picture: 0..1 from its upper left
    Color color;
};

class Painter {
public:
    // The whole picture, `size` world units large before the place's scale, its pivot at `where`. A negative
    // size mirrors it.
    void Picture(engine::Picture picture, const Place& where, Vec2 size, Color color,
                 Blend blend = Blend::Normal);
    // Four corners, counter-clockwise from the lower left. Without a picture: plain colour. A triangle has
    // its last corner twice.
    void Quad(engine::Picture picture, const Vertex (&corners)[4], Blend blend = Blend::Normal);

    // Interface groups and masks: until the next change, all that is painted is faded and cut off at an
    // upright box in the world.
    struct Window {
        Vec2 min{-1e9f, -1e9f}, max{1e9f, 1e9f};
        float alpha = 1;
    };
    void Through(const Window& window);
};

} // namespace engine
