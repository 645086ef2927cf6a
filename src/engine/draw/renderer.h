#pragma once
// Everything visible is drawn from back to front: by sorting layer, then order, then age. The layers
// are named in assets/project.json.
#include "engine/draw/picture.h"
#include "engine/object/object.h"
#include "engine/tween/ease.h"

namespace engine {

class Painter;

// One of the layers that assets/project.json lists from back to front.
class SortingLayer {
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

inline constexpr float kDrawingUnits = 100; // drawing units in a world unit, for pictures on the field

// Paints its object once a frame, while it is switched on.
class Renderer : public Component {
public:
    SortingLayer sortingLayer;
    int order = 0;
    FIELDS(Component, sortingLayer, order)

    virtual void Paint(Painter& painter) = 0;
    // Rasterises the renderer's pictures in advance. Runs whenever the renderer is switched on, also for the
    // copies that pools make behind a loading screen, so that nothing has to be rasterised in the middle of
    // play.
    virtual void PreparePictures() {}

protected:
    void Attach(bool on) override; // adds it to the list of enabled renderers, or removes it

private:
    friend struct Renderers;
    uint32_t index_ = 0;
};

} // namespace engine
