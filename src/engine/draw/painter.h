#pragma once
// Collects what a frame shows, sorts it, and hands it to the graphics card in few calls. Renderers paint into
// it.
#include "renderer.h"
#include <span>

namespace engine {

struct Vertex {
    Vec2 place;  // world units
    Vec2 inside; // of the picture: 0..1 from its upper left
    Color color;
};

class Painter {
public:
    // Four corners, counter-clockwise from the lower left.
    void Quad(Picture picture, const Vertex (&corners)[4], Blend blend = Blend::Normal);
    void Triangles(Picture picture, std::span<const Vertex> vertices, std::span<const int> indices,
                   Blend blend = Blend::Normal);
    // The whole picture, `size` world units large, its pivot at `where`.
    void Picture(engine::Picture picture, const Place& where, Vec2 size, Color color,
                 Blend blend = Blend::Normal);

    // Interface groups and masks: until the next change, all that is painted is faded and cut off at an
    // upright box in the world.
    struct Window {
        Vec2 min{-1e9f, -1e9f}, max{1e9f, 1e9f};
        float alpha = 1;
    };
    void Through(const Window& window);
};

// Called by the frame loop: paints, if there is a window or somebody wants a picture of this frame.
struct Renderers {
    static void Draw();
};

} // namespace engine
