#include "elements.h"
#include "engine/input/input.h"
#include "engine/object/kernel.h"
#include "engine/object/loader.h"
#include "engine/ui/control.h"

namespace engine {
namespace {

Ref<Object> ShowShop() {
    Object::New("camera")->Add<Camera>();
    static Loader file("tests/engine/ui/shop.json", "shop");
    Object& made = file.MakeTemplate(*Kernel::MakeTemplate("tests", nullptr));
    file.ReadMore();
    file.Check();
    return Copy(made);
}

TEST(Shop, ScrollsAndIsPhotographed) {
    ShowShop();
    AdvanceFrame();
    Screen::Save("build/shop.png");
}

} // namespace
} // namespace engine
