#pragma once
// The textures that all pictures share. A drawing is rasterised when it is first painted. The possible sizes
// are 1/8, 1/4, 1/2, 1, 2 and 4 times its natural size, for small icons also more. When the textures are
// full, pictures that haven't been painted for a while are removed.
//
// In a window, other threads rasterise, so that no frame waits long. Until they are done, a drawing is shown
// at another size that is ready, or not at all. Without a window, a frame always waits for its pictures.
#include "engine/draw/picture.h"
#include "engine/draw/shelves.h"
#include <string>

namespace engine {

// The pixels of one drawing at one size: where they lie in the textures.
struct Patch {
    int level; // 0: the drawing's natural size; 1: twice that size; -1: half of it
    int page;
    Shelves::Place place;
    int width, height;
    Vec2 from, to;         // its upper left and lower right corner on the page, from 0 0 to 1 1
    uint64_t seen;         // the last frame in which it was painted
    bool outdated = false; // made for another width of the screen; only shown until a new one is ready
};

struct Drawing {
    std::string path; // empty: drawn by code
    Vec2 size, pivot;
    Picture::Border border;
    Picture grey; // its grey version; empty until Greyed makes one
    bool isGrey = false;
    std::vector<Patch> patches;

    std::string File() const;
};

struct Atlas {
    static constexpr int kSide = 4096;
    // Each page has white pixels at this x and y. A quad without a picture is painted with them.
    static constexpr float kWhite = 2.0f / kSide;

    struct Change {
        int x, y, width, height;
    };
    struct Page {
        uint32_t* pixels; // ARGB, premultiplied by alpha
        Shelves shelves;
        std::vector<Change> changes; // regions not yet uploaded to the graphics card
    };
    static std::vector<Page>& Pages();

    static Picture Add(Drawing drawing);
    static Drawing& Of(Picture picture);
    // Returns the pixels for painting the picture at this scale. At scale 1, a drawing unit is a canvas unit.
    // Returns null while the picture hasn't been rasterised at any size.
    static const Patch* Find(Picture picture, float scale);
    static void Prepare(Picture picture);

    // If `on`, other threads rasterise from now on. Also adds the pages that the game will need, because a
    // graphics driver may take 0.2 seconds to create one.
    static void WorkInBackground(bool on);
    static constexpr double kPatience = 0.008; // seconds that a frame may spend on new pixels
    static void BeginFrame();

    static void Put(Drawing& drawing, const uint32_t* pixels, int width, int height);
    static void Remove(Picture picture); // a later Add may give its number to another drawing
    // After a resize: drawings from files are rasterised again. Until then, their old pixels are stretched.
    static void Refresh();
};

} // namespace engine
