#include "checks.h"
#include "engine/input/input.h"
#include "engine/object/kernel.h"
#include "engine/object/loader.h"
#include "engine/ui/control.h"
#include "engine/ui/elements.h"

namespace engine {
namespace shop_test {

// A test screen. Like the game's screens, it is loaded from a file and uses the templates in
// assets/templates/ui.
class Shop : public testing::Test {
public:
    Shop() {
        Object::New("camera")->Add<Camera>();
        Object& made = file.MakeTemplate(*Kernel::MakeTemplate("tests", nullptr));
        file.ReadMore();
        file.Check();
        shop = Copy(made);
        AdvanceFrame();
    }
    void Drag(Vec2 from, Vec2 to) {
        Input::Press(from);
        AdvanceFrame();
        for (int i = 1; i <= 10; ++i) {
            Input::Move(Lerp(from, to, float(i) / 10));
            AdvanceFrame();
        }
        AdvanceFrames(20); // the finger rests, so that the list doesn't glide on
        Input::Release();
        AdvanceFrame();
    }

    Loader file{"tests/engine/ui/shop.json", "shop"};
    Ref<Object> shop;
};

TEST_F(Shop, ReachesTheEndOfAListAfterADrag) {
    Photograph("shop"); // for comparing it with the design by eye
    EXPECT_TRUE(FindControl("openTen"));
    Control vault = FindControl("getVault");
    EXPECT_FALSE(vault);
    Vec2 elite = FindControl("openElite").pixel;
    Drag(elite, elite - Vec2{0, 240});
    EXPECT_NEAR(FindControl("openElite").pixel.y, elite.y - 240, 25)
        << "the list starts to move only when the finger has moved a little";
    vault = FindControl("getVault");
    EXPECT_TRUE(vault) << vault.problem;
}

} // namespace shop_test
} // namespace engine
