// Stand-ins for modules that are still being written; each goes when its module lands.
#include "draw/painter.h"
#include "object/asset.h"
#include "object/scene.h"
#include "object/template.h"
#include "platform/application.h"
#include "ui/control.h"
#include "ui/rect.h"

#define MISSING __attribute__((weak))
namespace engine {
MISSING void Pointer::Dispatch() {}
MISSING Control FindControl(std::string_view) { return {{}, {}, "not built yet"}; }
MISSING bool ShowsText(std::string_view) { return false; }
MISSING void Painter::Through(const Window&) {}
MISSING Picture Greyed(Picture picture) { return picture; }
MISSING Picture MakePicture(int, int, std::vector<uint8_t>) { return {}; }
MISSING bool Application::Quitting() { return false; }
MISSING void Scenes::ChangeIfDue() {}
MISSING Data::Kind Data::GetKind() const { return Nothing; }
MISSING std::string_view Data::AsText() const { return ""; }
MISSING double Data::AsNumber() const { return 0; }
MISSING size_t Data::Count() const { return 0; }
MISSING Data Data::At(size_t) const { return {}; }
MISSING void Data::Fail(const std::string& why) const { throw BadData(why); }
MISSING void Read(const Data&, bool&) {}
MISSING void Read(const Data&, int&) {}
MISSING void Read(const Data&, int64_t&) {}
MISSING void Read(const Data&, uint32_t&) {}
MISSING void Read(const Data&, float&) {}
MISSING void Read(const Data&, double&) {}
MISSING void Read(const Data&, std::string&) {}
MISSING void Read(const Data&, Symbol&) {}
MISSING void Read(const Data&, Vec2&) {}
MISSING void Read(const Data&, Color&) {}
MISSING void ReadRecord(const Data&, void*, const Record&) {}
MISSING Identity ReadReference(const Data&, TypeKey, void*&) { return {}; }
MISSING Vec2 Rect::AnchoredPosition() const { return {}; }
MISSING void Rect::SetAnchoredPosition(Vec2) {}
MISSING Vec2 Rect::SizeDelta() const { return {}; }
MISSING void Rect::SetSizeDelta(Vec2) {}
} // namespace engine
