#include "layer.h"
#include <array>
#include <vector>

namespace engine {

static std::vector<std::string>& Names() {
    static auto& names = *new std::vector<std::string>{"Default"};
    return names;
}
static std::array<uint32_t, Layer::kMost> touched{1};

static int IndexOf(std::string_view name) {
    for (size_t i = 0; i < Names().size(); ++i)
        if (Names()[i] == name)
            return int(i);
    throw BadData("no layer '" + std::string(name) + "' in the project");
}

Layer::Layer(std::string_view name) : index_(uint8_t(IndexOf(name))) {}
std::string_view Layer::Name() const { return Names()[index_]; }
uint32_t Layer::TouchedBy(int layer) { return touched[layer]; }

void Layer::Define(const std::vector<std::string>& names,
                   const std::vector<std::pair<std::string, std::string>>& touching) {
    if (names.empty() || names.size() > kMost)
        throw BadData("a project has 1 to 32 layers");
    Names() = names;
    touched.fill(0);
    for (const auto& [a, b] : touching) {
        int i = IndexOf(a), k = IndexOf(b);
        touched[i] |= 1u << k;
        touched[k] |= 1u << i;
    }
}

void Read(const Data& from, Layer& to) {
    try {
        to = Layer(from.AsText());
    } catch (const BadData& bad) {
        from.Fail(bad.what());
    }
}

void Read(const Data& from, LayerMask& to) {
    to = {};
    for (size_t i = 0; i < from.Count(); ++i) {
        Layer layer;
        Read(from.At(i), layer);
        to.bits_ |= 1u << layer.Index();
    }
}

} // namespace engine
