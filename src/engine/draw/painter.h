#pragma once
// Renderers paint into a Painter, which collects a frame as one list of quads, from back to front. The
// graphics card draws the list in a few calls, because nearly all pictures share one texture.
#include "engine/draw/renderer.h"
#include <span>

namespace engine {

struct Vertex {
    Vec2 place;  // world units
    Vec2 inside; // the vertex's point in the picture, from 0 0 (upper left) to 1 1 (lower right)
    Color color;
};

class Painter {
public:
    // Paints the whole picture with its pivot at `where`. `size` is in world units, and is multiplied by the
    // scale of `where`. A negative size mirrors the picture.
    void Picture(engine::Picture picture, const Place& where, Vec2 size, Color color,
                 Blend blend = Blend::Normal);
    // Paints a picture between four corners, counter-clockwise from the lower left. Without a picture, paints
    // a plain colour. For a triangle, pass the last corner twice.
    void Quad(engine::Picture picture, const Vertex (&corners)[4], Blend blend = Blend::Normal);

    // Everything that is painted after Through(window) has this alpha, and is cut off outside this box in the
    // world.
    struct Window {
        Vec2 min{-1e9f, -1e9f}, max{1e9f, 1e9f};
        float alpha = 1;
    };
    void Through(const Window& window);

    void Seen(Vec2& lowerLeft, Vec2& upperRight) const; // the corners of the visible world

    // ---- for the screen
    struct Corner { // a quad's corner, in the format of graphics cards
        Vec2 pixel;
        uint32_t color; // ABGR, premultiplied by alpha; with Blend::Add, alpha is 0
        Vec2 texture;   // the corner's place on the atlas page, from 0 0 to 1 1
    };
    struct Box { // pixels
        int left, top, right, bottom;
        friend bool operator==(const Box&, const Box&) = default;
    };
    struct Batch {
        int page;
        Box clip;
        size_t first; // the index of the batch's first corner
    };
    // Paints the current frame. The result is valid until the next call.
    static const Painter& PaintAll();
    std::span<const Corner> Corners() const { return {corners_.data(), count_}; }
    const std::vector<Batch>& Batches() const { return batches_; }

private:
    Vec2 ToPixel(Vec2 place) const { return {zero_.x + place.x * unit_, zero_.y - place.y * unit_}; }
    Corner* Add(int page, const Vec2 (&pixels)[4]); // null if no part of the quad would be visible

    Vec2 zero_;         // where the world's 0 0 lies, in pixels
    float unit_ = 1;    // pixels in a world unit
    float natural_ = 1; // canvas units in a world unit
    Box clip_{};
    float alpha_ = 1;
    std::vector<Corner> corners_; // only the first `count_` are in use
    size_t count_ = 0;
    std::vector<Batch> batches_;
};

// The enabled renderers, from back to front.
struct Renderers {
    static void Paint(Painter& painter);
    static void CloseGaps(); // compacts the list after renderers were switched off
};

} // namespace engine
