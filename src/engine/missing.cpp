// Stand-ins for modules that are still being written; each goes when its module lands.
#include "draw/painter.h"
#include "object/project.h"
#include "platform/application.h"
#include "platform/files.h"
#include "ui/control.h"
#include "ui/rect.h"
#include <fstream>

#define MISSING __attribute__((weak))
namespace engine {
MISSING void Pointer::Dispatch() {}
MISSING Control FindControl(std::string_view) { return {{}, {}, "not built yet"}; }
MISSING bool ShowsText(std::string_view) { return false; }
MISSING void Painter::Through(const Window&) {}
MISSING Picture Greyed(Picture picture) { return picture; }
MISSING Picture MakePicture(int, int, std::vector<uint8_t>) { return {}; }
MISSING bool Application::Quitting() { return false; }
MISSING Vec2 Rect::AnchoredPosition() const { return {}; }
MISSING void Rect::SetAnchoredPosition(Vec2) {}
MISSING Vec2 Rect::SizeDelta() const { return {}; }
MISSING void Rect::SetSizeDelta(Vec2) {}
MISSING SortingLayer::SortingLayer(std::string_view name) {
    const std::vector<Symbol>& all = Project::Get().sortingLayers;
    auto found = std::find(all.begin(), all.end(), Symbol(name));
    if (found == all.end())
        throw BadData("the project has no sorting layer '" + std::string(name) + "'");
    index_ = uint8_t(found - all.begin());
}
MISSING void Read(const Data& from, SortingLayer& to) { to = SortingLayer(from.AsText()); }

MISSING std::string Files::Assets() {
    const char* other = std::getenv("EMBERWAKE_ASSETS");
    return other ? other : "assets";
}
MISSING std::optional<std::string> Files::Read(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file)
        return {};
    return std::string(std::istreambuf_iterator<char>(file), {});
}
} // namespace engine
