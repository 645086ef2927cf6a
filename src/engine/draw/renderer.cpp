#include "engine/draw/renderer.h"
#include "engine/draw/painter.h"
#include "engine/draw/screen.h"
#include "engine/object/log.h"
#include "engine/object/nearest.h"
#include "engine/object/project.h"
#include "engine/object/sort.h"

namespace engine {

// ---- sorting layers ---------------------------------------------------------------------------------------

SortingLayer::SortingLayer(std::string_view name) {
    const std::vector<Symbol>& all = Project::Get().sortingLayers;
    auto found = std::find(all.begin(), all.end(), Symbol(name));
    if (found == all.end()) {
        Nearest nearest(name);
        for (Symbol layer : all)
            nearest.Try(layer.Text());
        throw BadData("the project has no sorting layer '" + std::string(name) + "'" + nearest.Hint());
    }
    index_ = uint8_t(found - all.begin());
}

void Read(const Data& from, SortingLayer& to) { to = SortingLayer(from.AsText()); }

// ---- the enabled renderers, and their order ---------------------------------------------------------------

// The enabled renderers, in the order in which they were switched on. A renderer that is switched off leaves
// a null in its place.
static auto& shown = *new std::vector<Renderer*>;
static size_t gone; // the number of nulls in `shown`

void Renderers::CloseGaps() {
    std::erase(shown, nullptr);
    for (size_t i = 0; i < shown.size(); ++i)
        shown[i]->index_ = uint32_t(i);
    gone = 0;
}

void Renderer::Attach(bool on) {
    if (on) {
        if (gone > shown.size() / 2) // Renderers::Paint also closes the gaps, but runs only with a screen
            Renderers::CloseGaps();
        index_ = uint32_t(shown.size());
        shown.push_back(this);
        if (Screen::Shown())
            Guarded("PreparePictures", this, [&] { PreparePictures(); });
    } else {
        shown[index_] = nullptr;
        ++gone;
    }
}

void Renderers::Paint(Painter& painter) {
    if (gone > shown.size() / 8)
        CloseGaps();
    static auto& order = *new std::vector<uint64_t>;
    order.clear();
    for (size_t i = 0; i < shown.size(); ++i)
        if (const Renderer* renderer = shown[i]) {
            uint64_t layer = uint64_t(renderer->sortingLayer.Index()) << 24;
            order.push_back((layer | uint64_t(std::clamp(renderer->order + 0x800000, 0, 0xFFFFFF))) << 32 |
                            i);
        }
    SortByNumber(order, [](uint64_t item) { return item >> 32; });
    for (uint64_t item : order) {
        Renderer* renderer = shown[uint32_t(item)];
        Guarded("Paint", renderer, [&] { renderer->Paint(painter); });
    }
}

} // namespace engine
