#pragma once
#include "engine/object/data.h"
#include <initializer_list>

namespace engine {

// Layers decide which objects collide, and which ones a cast can hit. assets/project.json names them.
class Layer {
public:
    static constexpr int kMost = 32;

    Layer() = default;
    Layer(const char* name) : Layer(std::string_view(name)) {}
    explicit Layer(std::string_view name); // throws for a name that the project does not have

    int Index() const { return index_; }
    std::string_view Name() const;
    friend bool operator==(Layer, Layer) = default;

    static uint32_t TouchedBy(int layer); // the layers that collide with this one, as bits

private:
    uint8_t index_ = 0;
};
void Read(const Data& from, Layer& to);

class LayerMask {
public:
    LayerMask() = default;
    LayerMask(Layer one) : bits_(1u << one.Index()) {}
    LayerMask(const char* one) : LayerMask(Layer(one)) {}
    LayerMask(std::initializer_list<Layer> layers) {
        for (Layer layer : layers)
            bits_ |= 1u << layer.Index();
    }
    bool Has(int layer) const { return bits_ >> layer & 1; }

private:
    friend void Read(const Data& from, LayerMask& to);
    uint32_t bits_ = 0;
};
void Read(const Data& from, LayerMask& to); // ["Enemy", "Ship"]

} // namespace engine
