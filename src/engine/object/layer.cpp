/*
 * Looks up layer names in the project's list and uses their places there as bit numbers: index 3
 * is bit 1 << 3, or 8.
 */
#include "engine/object/layer.h"
#include "engine/object/nearest.h"
#include "engine/object/project.h"
#include <array>

namespace engine {

Layer::Layer(std::string_view name) {
    const std::vector<Symbol>& layers = Project::Get().layers;
    auto found = std::find(layers.begin(), layers.end(), Symbol(name));
    if (found == layers.end()) {
        Nearest nearest(name);
        for (Symbol layer : layers)
            nearest.Try(layer.Text());
        throw BadData("the project has no layer '" + std::string(name) + "'" + nearest.Hint());
    }
    index_ = uint8_t(found - layers.begin());
}

std::string_view Layer::Name() const { return Project::Get().layers[index_].Text(); }

uint32_t Layer::TouchedBy(int layer) {
    // Built once, at the first call; later changes to the project's pairs don't reach it.
    static const auto touched = [] {
        std::array<uint32_t, kMost> bits{};
        for (const std::vector<Symbol>& pair : Project::Get().touching) {
            // A list of one name gives the same layer twice, which then collides with itself.
            Layer a(pair.front().Text()), b(pair.back().Text());
            bits[a.index_] |= 1u << b.index_;
            bits[b.index_] |= 1u << a.index_;
        }
        return bits;
    }();
    return touched[size_t(layer)];
}

void Read(const Data& from, Layer& to) { to = Layer(from.AsText()); }

void Read(const Data& from, LayerMask& to) {
    std::vector<Layer> layers;
    Read(from, layers);
    // Cleared only after the names are read, so an error there leaves the old mask.
    to = {};
    for (Layer layer : layers)
        to.bits_ |= 1u << layer.Index();
}

} // namespace engine
