#pragma once
#include "renderer.h"

namespace engine {

class Sprite : public Renderer {
public:
    Picture picture;
    Color color;
    Vec2 size; // world units; 0: the drawing's own, a hundred of its units in one
    bool flipX = false, flipY = false;
    Blend blend = Blend::Normal;
    FIELDS(Renderer, picture, color, size, flipX, flipY, blend)

    float flash = 0; // added light of its own colours; 1 is as bright again

    Vec2 Size() const; // before the object's scale
    void Paint(Painter& painter) override;
};

// A picture that repeats without end and can be shifted: the background's layers.
class ScrollingPicture : public Renderer {
public:
    Picture picture;
    Color color;
    Vec2 size;   // world units; 0: all that the camera sees
    Vec2 offset; // in pictures: 1 is the same again
    FIELDS(Renderer, picture, color, size, offset)

    void Paint(Painter& painter) override;
};

} // namespace engine
