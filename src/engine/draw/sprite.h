#pragma once
#include "engine/draw/renderer.h"

namespace engine {

class Sprite : public Renderer {
public:
    Picture picture;
    Color color;
    Vec2 size; // world units; 0: the drawing's own size
    bool flipX = false, flipY = false;
    Blend blend = Blend::Normal;
    FIELDS(Renderer, picture, color, size, flipX, flipY, blend)

    float flash = 0; // brightens the picture by its own colours; 1 doubles them

    void Check() const override;
    Vec2 Size() const; // without the object's scale
    void Paint(Painter& painter) override;
    void PreparePictures() override { Prepare(picture); }
};

// A picture that repeats without end and can be shifted, for the layers of the background.
class ScrollingPicture : public Renderer {
public:
    Picture picture;
    Color color;
    Vec2 size;   // world units; 0: all that the camera sees
    Vec2 offset; // 0.5 shifts the picture by half its size
    FIELDS(Renderer, picture, color, size, offset)

    void Paint(Painter& painter) override;
    void PreparePictures() override { Prepare(picture); }
};

} // namespace engine
