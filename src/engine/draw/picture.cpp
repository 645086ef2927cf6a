#include "engine/draw/picture.h"
#include "engine/draw/atlas.h"
#include "engine/draw/svg.h"
#include "engine/object/fields.h"
#include "engine/platform/files.h"
#include <unordered_map>

namespace engine {

// Looks for an entry in borders.json, such as "interface/button": [left, top, right, bottom].
static Picture::Border FindBorder(const std::string& path) {
    static const auto all = [] {
        std::string file = Files::Assets() + "/sprites/borders.json";
        return Files::Exists(file) ? Document::FromFile(file) : nullptr;
    }();
    std::vector<float> widths;
    if (Data found = all ? all->Root().Find(path) : Data())
        Read(found, widths);
    widths.resize(4);
    return {widths[0], widths[1], widths[2], widths[3]};
}

Picture::Picture(std::string_view path) {
    static auto& known = *new std::unordered_map<std::string, Picture>;
    auto [place, fresh] = known.try_emplace(std::string(path));
    if (fresh)
        try {
            Drawing drawing;
            drawing.path = path;
            if (!Files::Exists(drawing.File()))
                throw BadData("no picture '" + drawing.path + "'");
            const ViewBox box = ReadViewBox(drawing.File());
            drawing.size = {float(box.width), float(box.height)};
            drawing.pivot = {float(-box.left / box.width), float(1 + box.top / box.height)};
            drawing.border = FindBorder(drawing.path);
            place->second = Atlas::Add(std::move(drawing));
        } catch (...) {
            known.erase(place);
            throw;
        }
    *this = place->second;
}

void Read(const Data& from, Picture& to) { to = Picture(from.AsText()); }

std::string_view Picture::Path() const { return Atlas::Of(*this).path; }
Vec2 Picture::Size() const { return Atlas::Of(*this).size; }
Vec2 Picture::Pivot() const { return Atlas::Of(*this).pivot; }
Picture::Border Picture::NineSlice() const { return Atlas::Of(*this).border; }

Picture Greyed(Picture picture) {
    Drawing& drawing = Atlas::Of(picture);
    if (drawing.isGrey || drawing.path.empty())
        return picture;
    if (!drawing.grey) {
        Drawing twin = drawing;
        twin.isGrey = true;
        twin.patches.clear();
        drawing.grey = Atlas::Add(std::move(twin));
    }
    return drawing.grey;
}

Picture MakePicture(int width, int height, std::vector<uint8_t> alpha) {
    std::vector<uint32_t> pixels(alpha.size());
    for (size_t i = 0; i < alpha.size(); ++i)
        pixels[i] = alpha[i] * 0x01010101u;
    Drawing drawing;
    drawing.size = {float(width), float(height)};
    drawing.pivot = {0.5f, 0.5f};
    Picture made = Atlas::Add(std::move(drawing));
    Atlas::Put(Atlas::Of(made), pixels.data(), width, height);
    return made;
}

void Prepare(Picture picture) {
    if (picture)
        Atlas::Prepare(picture);
}
void Drop(Picture picture) { Atlas::Forget(Atlas::Of(picture)); }

} // namespace engine
