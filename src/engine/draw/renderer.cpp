#include "renderer.h"
#include "../object/log.h"
#include "../object/project.h"
#include "painter.h"

namespace engine {

// ---- sorting layers
// ------------------------------------------------------------------------------------------------

SortingLayer::SortingLayer(std::string_view name) {
    const std::vector<Symbol>& all = Project::Get().sortingLayers;
    auto found = std::find(all.begin(), all.end(), Symbol(name));
    if (found == all.end())
        throw BadData("the project has no sorting layer '" + std::string(name) + "'");
    index_ = uint8_t(found - all.begin());
}

void Read(const Data& from, SortingLayer& to) { to = SortingLayer(from.AsText()); }

// ---- who is painted, and in which order
// ----------------------------------------------------------------------------

static auto& shown = *new std::vector<Renderer*>; // in the order of switching on; null: gone since
static size_t gone;

void Renderer::Attach(bool on) {
    if (on) {
        index_ = uint32_t(shown.size());
        shown.push_back(this);
    } else {
        shown[index_] = nullptr;
        ++gone;
    }
}

// Sorts by the upper half of each number and keeps the order of equal ones: a byte at a time, and only bytes
// that differ at all.
static void SortByUpperHalf(std::vector<uint64_t>& items) {
    static auto& sorted = *new std::vector<uint64_t>;
    sorted.resize(items.size());
    for (int shift = 32; shift < 64; shift += 8) {
        uint32_t next[256] = {};
        for (uint64_t item : items)
            ++next[item >> shift & 255];
        if (std::find(next, next + 256, items.size()) != next + 256)
            continue;
        uint32_t sum = 0;
        for (uint32_t& n : next)
            sum += std::exchange(n, sum);
        for (uint64_t item : items)
            sorted[next[item >> shift & 255]++] = item;
        items.swap(sorted);
    }
}

void Renderers::Paint(Painter& painter) {
    if (gone > shown.size() / 8) {
        std::erase(shown, nullptr);
        for (size_t i = 0; i < shown.size(); ++i)
            shown[i]->index_ = uint32_t(i);
        gone = 0;
    }
    static auto& order = *new std::vector<uint64_t>;
    order.clear();
    for (size_t i = 0; i < shown.size(); ++i)
        if (const Renderer* renderer = shown[i]) {
            uint64_t layer = uint64_t(renderer->sortingLayer.Index()) << 24;
            order.push_back((layer | uint64_t(std::clamp(renderer->order + 0x800000, 0, 0xFFFFFF))) << 32 |
                            i);
        }
    SortByUpperHalf(order);
    for (uint64_t item : order) {
        Renderer* renderer = shown[uint32_t(item)];
        Guarded("Paint", renderer, [&] { renderer->Paint(painter); });
    }
}

} // namespace engine
