#pragma once
// What is seen. Everything is drawn from back to front: by sorting layer, then order, then age. The layers
// are named in assets/project.json.
#include "../object/object.h"
#include "../tween/ease.h"
#include "picture.h"

namespace engine {

class Painter;

class SortingLayer { // see project.h
public:
    SortingLayer() = default;
    SortingLayer(const char* name) : SortingLayer(std::string_view(name)) {}
    explicit SortingLayer(std::string_view name);
    int Index() const { return index_; }
    friend bool operator==(SortingLayer, SortingLayer) = default;

private:
    uint8_t index_ = 0;
};
void Read(const Data& from, SortingLayer& to);

enum class Blend : uint8_t { Normal, Add };

// Paints what its object looks like, once a frame while it is switched on.
class Renderer : public Component {
public:
    SortingLayer sortingLayer;
    int order = 0;
    FIELDS(Component, sortingLayer, order)

    virtual void Paint(Painter& painter) = 0;

protected:
    void Attach(bool on) override; // into the list of those that are painted by themselves, and out of it

private:
    friend struct Renderers;
    uint32_t index_ = 0;
};

class Sprite : public Renderer {
public:
    Picture picture;
    Color color;
    Vec2 size; // world units; 0: the drawing's own, a hundred of its units in one
    bool flipX = false, flipY = false;
    Blend blend = Blend::Normal;
    FIELDS(Renderer, picture, color, size, flipX, flipY, blend)

    Vec2 Size() const; // before the object's scale
    void Paint(Painter& painter) override;
};

// A line through points, as wide and as bright at its start and end as told.
class Line : public Renderer {
public:
    std::vector<Vec2> points;
    bool useWorldSpace = true;
    float startWidth = 0.1f, endWidth = -1; // below 0: as the start
    Color startColor, endColor;
    Picture picture; // stretched along the line; none: plain colour
    Blend blend = Blend::Normal;
    FIELDS(Renderer, points, useWorldSpace, startWidth, endWidth, startColor, endColor, picture, blend)

    void Paint(Painter& painter) override;
};

// What a moving object leaves behind it.
class Trail : public Renderer {
public:
    float time = 0.3f; // seconds until a point fades; -1 draws nothing
    float width = 0.3f, widthMultiplier = 1;
    Color startColor, endColor{1, 1, 1, 0};
    Picture picture;
    Blend blend = Blend::Add;
    FIELDS(Renderer, time, width, widthMultiplier, startColor, endColor, picture, blend)

    void Clear();
    void OnEnable() override { Clear(); }
    void OnLateFrame() override;
    void Paint(Painter& painter) override;

private:
    struct Point {
        Vec2 place;
        double born;
    };
    std::vector<Point> points_;
};

// A picture that tiles an area and can be shifted in it: the background's layers.
class ScrollingPicture : public Renderer {
public:
    Picture picture;
    Color color;
    Vec2 size{20.5f, 36.4f}; // world units
    Vec2 tile{1, 1};         // how often the picture fits into it
    Vec2 offset;             // in pictures: 1 is the same again
    FIELDS(Renderer, picture, color, size, tile, offset)

    void Paint(Painter& painter) override;
};

} // namespace engine
