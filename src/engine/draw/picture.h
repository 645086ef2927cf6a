#pragma once
// A drawing from assets/sprites, by its path without the file's ending: "battle/e05". A Picture takes 4
// bytes. The drawing is read on first use, rasterised for the screen's size, and kept in shared textures.
#include "engine/object/data.h"
#include <vector>

namespace engine {

class Picture {
public:
    Picture() = default;
    explicit Picture(std::string_view path); // throws BadData if there is no such drawing
    explicit operator bool() const { return id_; }

    std::string_view Path() const;
    // The size in drawing units. A drawing unit is a canvas unit in the interface, and a hundredth of a world
    // unit on the field.
    Vec2 Size() const;
    Vec2 Pivot() const; // the point that is placed at the position of the object: 0..1 from the lower left
    struct Border {
        float left = 0, top = 0, right = 0, bottom = 0;
    };
    Border NineSlice() const; // from assets/sprites/borders.json; zero for a plain picture

    uint32_t Number() const { return id_; }
    friend bool operator==(Picture, Picture) = default;

private:
    friend struct Atlas;
    uint32_t id_ = 0;
};
void Read(const Data& from, Picture& to);

// A grey version of the picture, for disabled buttons.
Picture Greyed(Picture picture);
// A picture drawn by code, such as a letter: white, with one `alpha` value for each pixel, from the
// upper left. It keeps its pixels and is never rasterised at another size.
Picture MakePicture(int width, int height, std::vector<uint8_t> alpha);

// Rasterises the picture in advance, so that this doesn't happen in the middle of play.
void Prepare(Picture picture);

// Frees the atlas space of a picture that MakePicture made.
void Drop(Picture picture);

} // namespace engine
