#pragma once
// A drawing from assets/sprites, by its path without ending: "battle/e05". Costs 4 bytes; read on first use,
// drawn sharp at the size of the screen, and kept in shared textures.
#include "engine/object/data.h"
#include <vector>

namespace engine {

class Picture {
public:
    Picture() = default;
    explicit Picture(std::string_view path); // throws BadData when there is none
    explicit operator bool() const { return id_; }

    std::string_view Path() const;
    // Drawing units: canvas units in the interface, hundredths of a world unit on the field.
    Vec2 Size() const;
    Vec2 Pivot() const; // 0..1 from the lower left: where the drawing's own 0 0 lies
    struct Border {
        float left = 0, top = 0, right = 0, bottom = 0;
    };
    Border NineSlice() const; // from assets/sprites/borders.json; zero for a plain one

    uint32_t Number() const { return id_; }
    friend bool operator==(Picture, Picture) = default;

private:
    friend struct Atlas;
    uint32_t id_ = 0;
};
void Read(const Data& from, Picture& to);

// A grey version of the picture, for disabled buttons.
Picture Greyed(Picture picture);
// A picture drawn by code, such as a letter: white, with one `alpha` value a pixel from the upper left. It
// keeps its pixels and is never rasterised at another size.
Picture MakePicture(int width, int height, std::vector<uint8_t> alpha);

// Rasterises the picture now, so that this doesn't happen in the middle of play.
void Prepare(Picture picture);

// Frees the atlas space of a picture that MakePicture made.
void Drop(Picture picture);

} // namespace engine
