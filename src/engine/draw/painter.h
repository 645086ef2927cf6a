#pragma once
// Collects what a frame shows as one list of quads, from back to front. Renderers paint into it. Nearly all
// pictures share one texture, and light is added by the same blend function that covers, so the graphics card
// gets it all in a few calls.
#include "engine/draw/renderer.h"
#include <span>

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

    void Seen(Vec2& lowerLeft, Vec2& upperRight) const; // the corners of the visible world

    // ---- for the screen
    struct Corner { // as graphics cards take it
        Vec2 pixel;
        uint32_t color; // ABGR, multiplied by alpha; light that only adds has alpha 0
        Vec2 texture;   // 0..1 of the page
    };
    struct Box { // pixels
        int left, top, right, bottom;
        friend bool operator==(const Box&, const Box&) = default;
    };
    struct Batch {
        int page;
        Box clip;
        size_t first; // its corners go up to the next one's
    };
    // Paints the present frame. The list is valid until the next call.
    static const Painter& PaintAll();
    std::span<const Corner> Corners() const { return {corners_.data(), count_}; }
    const std::vector<Batch>& Batches() const { return batches_; }

private:
    Vec2 ToPixel(Vec2 place) const { return {zero_.x + place.x * unit_, zero_.y - place.y * unit_}; }
    Corner* Add(int page, const Vec2 (&pixels)[4]); // null when nothing of it would be seen

    Vec2 zero_;         // where the world's 0 0 lies, in pixels
    float unit_ = 1;    // pixels
    float natural_ = 1; // canvas units in a world unit
    Box clip_{};
    float alpha_ = 1;
    std::vector<Corner> corners_; // the first `count_` of them
    size_t count_ = 0;
    std::vector<Batch> batches_;
};

// The enabled renderers, from back to front.
struct Renderers {
    static void Paint(Painter& painter);
    static void CloseGaps(); // compacts the list after renderers were switched off
};

} // namespace engine
