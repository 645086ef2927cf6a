/*
 * Tests the view of the battle: the size of the field, the numbers that pop up over it, the
 * shaking camera and the scrolling sky. Most tests copy the field's template and advance one frame
 * before they look at anything. They then call the static functions or dispatch the events that
 * the game uses, and read the resulting positions and colours from the objects in the copy.
 */
#include "combat/play_field.h"
#include "combat/view/background_manager.h"
#include "combat/view/battle_camera.h"
#include "combat/view/camera_shake_manager.h"
#include "combat/view/text_ingame.h"
#include "combat/view/text_showup_manager.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>

namespace {

TEST(Field, ShowsItsWholeWidth) {
    // The field is 20.5 units wide on any screen and its height follows from the screen's shape:
    // 20.5 * 2340 / 1080 = 44.42, half of which is the 22.21 below.
    Screen::SetTarget(nullptr, 1080, 2340);
    Ref<Object> field = Copy(*LoadTemplate("battle/field"));
    AdvanceFrame();
    EXPECT_NEAR(ConfigIngameData::borderH, 44.42f, 0.01f);
    EXPECT_NEAR(Camera::Main()->ViewportToWorld({1, 1}).x, 10.25f, 0.001f);
    EXPECT_NEAR(field->Find("borders/top")->transform.Position().y, 22.21f + 1 + 2, 0.01f);
}

TEST(Field, NumbersOfQuickHitsStayReadableAtItsEdge) {
    Ref<Object> field = Copy(*LoadTemplate("battle/field"));
    AdvanceFrame();
    const std::string_view number = "1173";
    // All three numbers are asked for at the same point, a quarter of a unit from the edge at
    // 10.25, so they have to be moved inwards as well as away from each other.
    for (int hit = 0; hit < 3; ++hit)
        TextShowupManager::ShowHitText(HitType::Normal, number, {10, 0});
    const auto texts = field->AllInChildren<TextIngame>(false);
    ASSERT_EQ(texts.size(), 3);
    const float width = texts[0]->Width(number);
    for (size_t i = 0; i < texts.size(); ++i) {
        const Vec2 place = texts[i]->transform.Position();
        EXPECT_LE(place.x + width / 2, ConfigIngameData::borderW / 2 + 0.01f);
        for (size_t j = 0; j < i; ++j) {
            const Vec2 apart = place - texts[j]->transform.Position();
            // It is enough for two texts to be apart in one direction, either side by side or one
            // above the other.
            EXPECT_TRUE(std::abs(apart.x) > width * 0.99f || std::abs(apart.y) > 0.7f)
                << i << " overlaps " << j;
        }
    }
}

// A hit's number appears above the ship, and a healing's below it.
TEST(Field, AHitDoesntPushTheNextHealingsNumberAway) {
    Ref<Object> field = Copy(*LoadTemplate("battle/field"));
    AdvanceFrame();
    TextShowupManager::ShowHitText(HitType::Normal, "700", {});
    TextShowupManager::ShowHealingText("+ 300", {});
    const float scatter = TextShowupManager::Instance()->radiusOffset;
    // Both texts start from x = 0 and may stray by the random scatter only. A text pushed aside to
    // make room for the other would be farther out.
    for (const Ref<TextIngame>& text : field->AllInChildren<TextIngame>(false))
        EXPECT_LE(std::abs(text->transform.Position().x), scatter);
}

TEST(Field, TextsBelowAShipAtTheLowerEdgeStayInView) {
    Ref<Object> field = Copy(*LoadTemplate("battle/field"));
    AdvanceFrame();
    // The ship's centre is on the edge itself, so a text placed below it would be out of view
    // unless it is moved up.
    const float edge = -ConfigIngameData::borderH / 2;
    TextShowupManager::ShowHealingText("+ 372", {0, edge});
    TextShowupManager::ShowAddChipText("+3", {0, edge});
    const auto texts = field->AllInChildren<TextIngame>(false);
    ASSERT_EQ(texts.size(), 2);
    for (const Ref<TextIngame>& text : texts) {
        const Rect::Box middle = text->Get<Rect>()->WorldBox(); // a small square in the middle of the text
        EXPECT_GT(middle.min.y, edge + 0.3f) << "half a digit is 0.4 units high";
    }
}

TEST(Field, LargeNumbersAreShort) {
    // The first shortened number is 10000, and the rest is cut off, not rounded: 168999 gives
    // 168K.
    for (auto [number, text] : {std::pair(9999, "9999"), {10000, "10K"}, {168999, "168K"}, {12345678, "12M"}})
        EXPECT_EQ(ShortNumber(number), text);
}

TEST(Field, AStrongerShakeReplacesAWeakerOne) {
    Ref<Object> field = Copy(*LoadTemplate("battle/field"));
    AdvanceFrame();
    Ref<CameraShakeManager> manager = field->GetInChildren<CameraShakeManager>();
    // Starts the shakes three frames apart and returns how many frames the last of them still goes
    // on after its own three. It waits until the camera is still and back at its origin, so one
    // call doesn't disturb the next.
    auto frames = [&](std::initializer_list<CameraShakeType> shakes) {
        for (CameraShakeType shake : shakes) {
            CameraShakeManager::ShakeCamera(shake);
            AdvanceFrames(3);
        }
        int left = 0;
        for (; manager->Shaking(); ++left)
            AdvanceFrame();
        EXPECT_EQ(manager->currentCamera->Position(), Vec2());
        return left;
    };
    using enum CameraShakeType;
    int weak = frames({Weak}), strong = frames({Strong});
    EXPECT_LT(weak, strong);
    // The weak shake is ignored, and the strong one has run for six frames instead of three when
    // the counting starts, so three fewer are left.
    EXPECT_EQ(frames({Strong, Weak}), strong - 3);
    // Here the strong shake starts anew over the weak one, so it has its full length.
    EXPECT_EQ(frames({Weak, Strong}), strong);
    EXPECT_EQ(frames({Weak, Strong, Normal}), strong - 3);
    EXPECT_EQ(frames({None}), 0);
}

TEST(Field, ASnappingShakeMovesByWholeUnits) {
    Ref<CameraShakeManager> manager =
        Copy(*LoadTemplate("battle/field"))->GetInChildren<CameraShakeManager>();
    AdvanceFrame();
    // Replaces the settings of the strong shake in this copy of the field, so the test doesn't
    // depend on the values in the template.
    manager->typeInfors[size_t(CameraShakeType::Strong)] = {
        .use = true, .duration = 0.5f, .strength = 3, .snapping = true};
    CameraShakeManager::ShakeCamera(CameraShakeType::Strong);
    float farthest = 0;
    while (manager->Shaking()) {
        AdvanceFrame();
        Vec2 place = manager->currentCamera->Position();
        EXPECT_EQ(place, (Vec2{std::round(place.x), std::round(place.y)}));
        farthest = std::max(farthest, Distance(place, {}));
    }
    // A camera that never moved would also pass the check for whole units, so it must have gone at
    // least one unit away.
    EXPECT_GE(farthest, 1);
}

TEST(Sky, ScrollsExceptDuringAPause) {
    Ref<Object> field = Copy(*LoadTemplate("battle/field"));
    BackgroundManager& sky = *field->GetInChildren<BackgroundManager>();
    sky.SetBackground({Picture("battle/zones/z1-far"), LoadTemplate<ParalaxRunner>("skies/z1")});
    AdvanceFrame();
    EXPECT_EQ(field->AllInChildren<ParalaxRunner>().size(), 1u);
    ScrollingPicture& shores = *sky.moveBGController->layers[0]->Get<ScrollingPicture>();
    float before = shores.offset.y;
    AdvanceSeconds(2);
    // The offset is counted in heights of the picture, so it is multiplied by that height in world
    // units. The expected 2.4 units in 2 seconds are a speed of 1.2.
    float height = shores.picture.Size().y / kDrawingUnits * shores.transform.Scale().y;
    EXPECT_NEAR((shores.offset.y - before) * height, 2.4f, 0.01f);
    Clock::scale = 0;
    before = shores.offset.y;
    AdvanceSeconds(1);
    EXPECT_EQ(shores.offset.y, before);
}

TEST(Sky, KeepsTheLightOfABossFaint) {
    Ref<Object> field = Copy(*LoadTemplate("battle/field"));
    Ref<Sprite> light = field->GetInChildren<BackgroundManager>()->bossBG;
    // The event's colour has an alpha of 0, yet the light ends at 0.4: only the hue comes from the
    // event.
    EventDispatcher::Dispatch(EventKey::OnBossSpawnParam{{}, true, Color{1, 0, 0, 0}});
    AdvanceSeconds(2);
    EXPECT_TRUE(light->object.Active());
    EXPECT_EQ(light->color.r, 1);
    EXPECT_NEAR(light->color.a, 0.4f, 0.01f);
    // The light goes out within the call, without a frame in between.
    EventDispatcher::Dispatch(EventKey::OnBossSpawnParam{{}, false});
    EXPECT_FALSE(light->object.Active());
}

TEST(Sky, WrapsObjectsOnlyInTheDirectionOfItsType) {
    Ref<ParalaxMoveLayer> layer = Object::New("layer")->Add<ParalaxMoveLayer>();
    Ref<Object> thing = Object::New("thing");
    layer->objects = {&thing->transform};
    layer->limit = {-10, 10, 5, -5};
    layer->type = ParalaxMoveLayer::LayerType::Horizontal;
    // At 10.5 the object is past the right limit of 10 and reappears 0.1 inside the left one,
    // whatever its overshoot. Its y of 8 is past the limit of 5 too, but stays because the layer
    // is horizontal.
    layer->Scroll({10.5f, 8});
    EXPECT_FLOAT_EQ(thing->transform.Position().x, -9.9f);
    EXPECT_FLOAT_EQ(thing->transform.Position().y, 8);
}

TEST(Field, LetsObjectsFollowATargetIfTheViewIsNarrower) {
    // The field stays in the scene although no Ref to it is kept.
    Copy(*LoadTemplate("battle/field"));
    Camera::Main()->orthographicSize /= 2;
    Ref<CameraFollowTarget> follower = Object::New("follower")->Add<CameraFollowTarget>();
    follower->target = &Object::New("target")->transform;
    follower->target->SetPosition({4, 7});
    follower->distanceMultiX = 0.5f;
    AdvanceSeconds(2);
    // The follower goes to half of the target's x, 4 * 0.5, and ignores its y.
    EXPECT_NEAR(follower->transform.Position().x, 2, 0.01f);
    EXPECT_EQ(follower->transform.Position().y, 0);
}

} // namespace
