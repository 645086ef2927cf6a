// Stand-ins for modules that are still being written; each goes when its module lands.
#include "ui/control.h"
#include "ui/rect.h"

#define MISSING __attribute__((weak))
namespace engine {
MISSING void Pointer::Dispatch() {}
MISSING Control FindControl(std::string_view) { return {{}, {}, "not built yet"}; }
MISSING bool ShowsText(std::string_view) { return false; }
MISSING Vec2 Rect::AnchoredPosition() const { return {}; }
MISSING void Rect::SetAnchoredPosition(Vec2) {}
MISSING Vec2 Rect::SizeDelta() const { return {}; }
MISSING void Rect::SetSizeDelta(Vec2) {}
} // namespace engine
