// Stand-ins for modules that are still being written; each goes when its module lands.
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
MISSING bool Application::Quitting() { return false; }
MISSING Vec2 Rect::AnchoredPosition() const { return {}; }
MISSING void Rect::SetAnchoredPosition(Vec2) {}
MISSING Vec2 Rect::SizeDelta() const { return {}; }
MISSING void Rect::SetSizeDelta(Vec2) {}
MISSING std::string Files::Assets() {
    const char* other = std::getenv("EMBERWAKE_ASSETS");
    return other ? other : "assets";
}
MISSING bool Files::Exists(const std::string& path) { return bool(Read(path)); }
MISSING std::optional<std::string> Files::Read(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file)
        return {};
    return std::string(std::istreambuf_iterator<char>(file), {});
}
} // namespace engine
