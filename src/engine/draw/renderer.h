#pragma once
// Everything visible is drawn from back to front: by sorting layer, then order. If both are equal, the
// renderer that was switched on last is in front. The layers are named in assets/project.json.
#include "engine/draw/picture.h"
#include "engine/object/ease.h"
#include "engine/object/object.h"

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
    // Rasterises the pictures in advance. Called whenever the renderer is enabled. Pools enable their copies
    // behind a loading screen, so that no frame of a run has to wait for pictures.
    virtual void PreparePictures() {}

protected:
    void Attach(bool on) override; // adds it to the list of enabled renderers, or removes it

private:
    friend struct Renderers;
    uint32_t index_ = 0;
};

} // namespace engine
