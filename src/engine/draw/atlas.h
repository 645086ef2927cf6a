#pragma once
// The textures that all pictures share. A drawing gets its pixels when it is first painted, for the size that
// it is seen in: that of the screen, or twice or half as large and so on. What was not seen for a while makes
// room for others.
//
// In a window no frame waits long for pixels: other threads rasterise, and until they are done a drawing is shown in
// another size that it has, or not at all. Without a window every picture is whole at once.
#include "engine/draw/picture.h"
#include "engine/draw/shelves.h"
#include <string>

namespace engine {

// One drawing in one size: where its pixels lie.
struct Patch {
    int level; // 0: a drawing unit is one canvas unit on the screen; each step more is twice as large
    int page;
    Shelves::Place place;
    int width, height;
    Vec2 from, to; // shares of the page, from the upper left
    uint64_t seen; // the last frame in which it was painted
};

struct Drawing {
    std::string path; // empty: drawn by code
    Vec2 size, pivot;
    Picture::Border border;
    Picture grey; // its grey twin, once there is one
    bool isGrey = false;
    std::vector<Patch> patches;
};

struct Atlas {
    static constexpr int kSide = 4096;
    static constexpr float kWhite = 2.0f / kSide; // the middle of a few white pixels on each page

    struct Change {
        int x, y, width, height;
    };
    struct Page {
        uint32_t* pixels; // ARGB, colours multiplied by alpha
        Shelves shelves;
        std::vector<Change> changes; // regions not yet uploaded to the graphics card
    };
    static std::vector<Page>& Pages();

    static Picture Add(Drawing drawing);
    static Drawing& Of(Picture picture);
    // For a picture that is seen `scale` times as large as in the interface, where a drawing unit is a canvas
    // unit. Null while its pixels are still being made in the background.
    static const Patch* Find(Picture picture, float scale);
    static void Prepare(Picture picture);

    // Turning it on also adds the pages that a screen of this size will need: a driver may take a fifth of a second
    // to create one.
    static void WorkInBackground(bool on);
    static constexpr double kPatience = 0.008; // seconds a frame for waiting for pixels and storing them
    static void BeginFrame();

    static void Put(Drawing& drawing, const uint32_t* pixels, int width, int height);
    static void Forget(Drawing& drawing);
    static void ForgetSizes(); // after a resize: drawings from files are rasterised again
};

} // namespace engine
