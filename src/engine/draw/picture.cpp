/*
 * Turns the path of a drawing into a small number that stands for an entry of the atlas. The
 * constructor reads only the drawing's view box and border, and remembers the result by path; the
 * getters look the entry up again. Greyed and MakePicture add entries that have no path of their
 * own in that table.
 */
#include "engine/draw/picture.h"
#include "engine/draw/atlas.h"
#include "engine/draw/svg.h"
#include "engine/object/fields.h"
#include "engine/object/files.h"
#include "engine/object/format.h"
#include "engine/object/loader.h"
#include "engine/object/nearest.h"
#include <unordered_map>

namespace engine {

static void RequireFile(const Drawing& drawing) {
    if (Files::Exists(drawing.File()))
        return;
    // The hint needs a search through the sprites, so it is made only after the file turned out to
    // be missing.
    Nearest nearest(drawing.path);
    nearest.TryFiles(Files::Assets() + "/sprites", ".svg");
    throw BadData("no picture '" + drawing.path + "'" + nearest.Hint());
}

using Borders = std::unordered_map<std::string, Picture::Border>;

// Reads an entry such as "kit/button-gold": [left, top, right, bottom].
static Picture::Border ReadBorder(const std::string& path, const Data& entry) {
    // Serves only to get the file's name; it never enters the atlas.
    Drawing drawing;
    drawing.path = path;
    RequireFile(drawing);
    std::vector<float> widths;
    Read(entry, widths);
    if (widths.size() != 4)
        throw BadData("expected [left, top, right, bottom]");
    const Picture::Border border{widths[0], widths[1], widths[2], widths[3]};
    const ViewBox box = ReadViewBox(drawing.File());
    // Borders may meet but not overlap: 40 and 60 fit a width of 100, 40 and 61 don't.
    if (border.left + border.right > box.width || border.top + border.bottom > box.height)
        throw BadData(
            Format("these borders don't fit into {0}, whose viewBox is {1} x {2}: give them in the units "
                   "of this viewBox",
                   drawing.File(), box.width, box.height));
    return border;
}

// Reads borders.json. Reports its mistakes here, so that they aren't reported for each picture.
static Borders ReadBorders() {
    Borders borders;
    const std::string file = Files::Assets() + "/sprites/borders.json";
    if (!Files::Exists(file))
        return borders;
    ReportFaultsOf([&] {
        const auto document = Document::FromFile(file);
        const Data all = document->Root().Expect(Data::Record);
        for (size_t i = 0; i < all.Count(); ++i) {
            const std::string path(all.Name(i));
            const Data entry = all.At(i);
            // Each entry is guarded by itself, so that a mistake in one doesn't cost the others.
            // ReadBorder runs before `borders[path]` creates anything, so a faulty entry leaves no
            // border.
            ReportFaultsOf([&] { entry.Blame([&] { borders[path] = ReadBorder(path, entry); }); });
        }
    });
    return borders;
}

Picture::Picture(std::string_view path) {
    static auto& known = *new std::unordered_map<std::string, Picture>;
    // Inserts an empty Picture as a placeholder. A known path finds its entry and touches no file.
    auto [place, fresh] = known.try_emplace(std::string(path));
    if (fresh)
        try {
            Drawing drawing;
            drawing.path = path;
            RequireFile(drawing);
            const ViewBox box = ReadViewBox(drawing.File());
            drawing.size = {float(box.width), float(box.height)};
            // Makes the drawing's own 0 0 the pivot, measured from the lower left. A view box from
            // -50 -100 with size 100 x 120 gives 0.5 and about 0.17.
            drawing.pivot = {float(-box.left / box.width), float(1 + box.top / box.height)};
            // An icon of the interface begins at 0 0. On the field, it is placed by its middle.
            if (box.left == 0 && box.top == 0)
                drawing.pivot = {0.5f, 0.5f};
            // Read once, with the first drawing that gets this far.
            static const auto borders = ReadBorders();
            if (auto border = borders.find(drawing.path); border != borders.end())
                drawing.border = border->second;
            // No other Picture may be made from a path since try_emplace: a rehash would
            // invalidate `place`.
            place->second = Atlas::Add(std::move(drawing));
        } catch (...) {
            // Without this, the next use of the path would find the placeholder and return an
            // empty Picture instead of throwing.
            known.erase(place);
            throw;
        }
    *this = place->second;
}

void Read(const Data& from, Picture& to) { to = Picture(from.AsText()); }

// The view points into the atlas's Drawing, not into a copy.
std::string_view Picture::Path() const { return Atlas::Of(*this).path; }
Vec2 Picture::Size() const { return Atlas::Of(*this).size; }
Vec2 Picture::Pivot() const { return Atlas::Of(*this).pivot; }
Picture::Border Picture::NineSlice() const { return Atlas::Of(*this).border; }

Picture Greyed(Picture picture) {
    Drawing& drawing = Atlas::Of(picture);
    // An empty path marks a picture from MakePicture, which has no file to rasterise in grey. It
    // is returned unchanged.
    if (drawing.isGrey || drawing.path.empty())
        return picture;
    if (!drawing.grey) {
        Drawing twin = drawing;
        twin.isGrey = true;
        // The copied patches show the coloured picture, so the twin must start without them.
        twin.patches.clear();
        drawing.grey = Atlas::Add(std::move(twin));
    }
    return drawing.grey;
}

// `alpha` must hold width * height values, because Atlas::Put gets only a pointer and the two
// sides.
Picture MakePicture(int width, int height, std::vector<uint8_t> alpha) {
    std::vector<uint32_t> pixels(alpha.size());
    // Copies the byte into all four channels: 128 becomes 0x80808080, which is white premultiplied
    // by its alpha.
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
// Not for pictures from a path: the constructor's table would go on returning the removed one.
void Drop(Picture picture) { Atlas::Remove(picture); }

} // namespace engine
