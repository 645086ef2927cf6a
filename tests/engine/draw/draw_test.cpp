/*
 * Builds small scenes of boxes and pictures and reads single pixels back, so that a rule of
 * drawing comes down to a colour at a place. The Draw fixture sets a small target and a camera
 * before each of its tests; AddBox fills the scene, and ColorAt photographs the screen and asks
 * the main camera which pixel to read. Other tests check the atlas, the camera's conversions, the
 * view boxes of SVG files and how long particles play.
 */
#include "engine/draw/atlas.h"
#include "engine/draw/painter.h"
#include "engine/draw/svg.h"
#include "engine/engine.h"
#include "engine/platform/frame.h"
#include <SDL2/SDL.h>
#include <fstream>
#include <gtest/gtest.h>
using namespace engine;

namespace draw_test {

// A plain box around its object.
class Box : public Renderer {
public:
    Color color;
    Vec2 half{1, 1};
    Blend blend = Blend::Normal;
    Painter::Window window;
    FIELDS(Renderer)

    void Paint(Painter& painter) override {
        painter.Through(window);
        // Only the position counts here; the transform's scale and rotation don't change the box.
        Vec2 p = transform.Position();
        painter.Quad({},
                     {{p - half, {}, color},
                      {{p.x + half.x, p.y - half.y}, {}, color},
                      {p + half, {}, color},
                      {{p.x - half.x, p.y + half.y}, {}, color}},
                     blend);
        // Sets the default window again, so that this box's window doesn't cut what is painted
        // after it.
        painter.Through({});
    }
};

const Color kRed{1, 0, 0, 1}, kGreen{0, 1, 0, 1}, kBlue{0, 0, 1, 1};

Ref<Box> AddBox(Color color, Vec2 place = {}) {
    Ref<Box> box = Object::New("box")->Add<Box>();
    box->color = color;
    box->transform.SetPosition(place);
    return box;
}

// The colour on the screen at a position in the world, as 0xRRGGBB.
uint32_t ColorAt(Vec2 place) {
    SDL_Surface& picture = Screen::Photograph();
    Vec2 pixel = Camera::Main()->WorldToScreen(place);
    // The pitch is in bytes and a pixel takes 4, hence the division. The mask drops the highest
    // byte, so only the three colours are compared. The place must lie in the camera's view.
    return static_cast<uint32_t*>(picture.pixels)[int(pixel.y) * picture.pitch / 4 + int(pixel.x)] & 0xFFFFFF;
}

class Draw : public testing::Test {
protected:
    void SetUp() override {
        Screen::SetTarget(nullptr, 216, 384);
        // On black, a place where nothing was painted reads as 0.
        Object::New("camera")->Add<Camera>()->background = {0, 0, 0, 1};
    }
};

TEST_F(Draw, PaintsFromBackToFront) {
    Ref<Box> red = AddBox(kRed), green = AddBox(kGreen);
    AddBox(kBlue);
    EXPECT_EQ(ColorAt({}), 0x0000FFu) << "the newest box lies on top";
    green->order = 1;
    EXPECT_EQ(ColorAt({}), 0x00FF00u) << "a higher order covers newer boxes";
    red->sortingLayer = "Ship";
    red->order = -5;
    EXPECT_EQ(ColorAt({}), 0xFF0000u) << "a later layer covers any order";
    red->object.Destroy();
    green->object.SetActive(false);
    EXPECT_EQ(ColorAt({}), 0x0000FFu);
}

TEST_F(Draw, CoversAndAddsLight) {
    AddBox(kRed);
    AddBox(kGreen.WithAlpha(0.5f), {1, 0});
    AddBox(kGreen.WithAlpha(0.5f), {-1, 0})->blend = Blend::Add;
    // Red spans x from -1 to 1, and the two green boxes meet at 0. Covering at half opacity leaves
    // 127 of red and gives 128 of green, while adding keeps red's full 255.
    EXPECT_EQ(ColorAt({0.5f, 0}), 0x7F8000u);
    EXPECT_EQ(ColorAt({-0.5f, 0}), 0xFF8000u);
}

TEST_F(Draw, CutsOffAtAWindow) {
    Ref<Box> box = AddBox(kRed);
    box->half = {8, 8};
    // Two corners and an opacity: half of red's 255 on black gives 0x80. The samples below lie 0.2
    // units to either side of the edges.
    box->window = {{-4, -2}, {4, 6}, 0.5f};
    for (Vec2 inside : {Vec2{-3.8f, -1.8f}, Vec2{3.8f, 5.8f}})
        EXPECT_EQ(ColorAt(inside), 0x800000u) << inside.x << " " << inside.y;
    for (Vec2 outside : {Vec2{-4.2f, 0}, Vec2{4.2f, 0}, Vec2{0, -2.2f}, Vec2{0, 6.2f}})
        EXPECT_EQ(ColorAt(outside), 0u) << outside.x << " " << outside.y;
}

TEST_F(Draw, ShowsPicturesInTheirPlace) {
    Ref<Sprite> bullet = Object::New("bullet")->Add<Sprite>();
    bullet->picture = Picture("battle/bullet-round"); // a white core in a pink rim
    bullet->transform.SetPosition({3, 4});
    bullet->transform.SetLocalScale(4);
    EXPECT_EQ(ColorAt({3, 4}), 0xFFFFFFu);
    EXPECT_EQ(ColorAt({3.84f, 4}), 0xFF2E88u);
    EXPECT_EQ(ColorAt({5, 4}), 0u);
    bullet->picture = Greyed(bullet->picture);
    // 0x77 is 119, the brightness of the pink by the usual weights: 0.299 * 255 + 0.587 * 46 +
    // 0.114 * 136.
    EXPECT_EQ(ColorAt({3.84f, 4}), 0x777777u);
}

TEST_F(Draw, ReadsADrawingsSizeAndPivot) {
    Picture trail("../../tests/engine/draw/sprites/trail"); // the origin of this drawing is its middle
    EXPECT_EQ(trail.Size(), (Vec2{100, 600}));
    EXPECT_EQ(trail.Pivot(), (Vec2{0.5f, 0.5f}));
    EXPECT_EQ(Picture("battle/laser").Pivot(), (Vec2{0.5f, 1}));
    EXPECT_EQ(Picture("kit/icon-coin").Pivot(), (Vec2{0.5f, 0.5f})) << "an icon hangs beside its frame";
    EXPECT_EQ(Picture("battle/laser"), Picture("battle/laser"));
    EXPECT_THROW(Picture("battle/no-such-thing"), BadData);
}

TEST_F(Draw, StretchesOldPixelsUntilNewOnesAreReady) {
    const Picture slow("../../tests/engine/draw/sprites/bg-far"); // rasterising it takes several frames
    // Begins a new frame of the atlas on each call, and gives 0 if there are no pixels to show.
    auto width = [slow] {
        Atlas::BeginFrame();
        const Patch* found = Atlas::Find(slow, 1);
        return found ? found->width : 0;
    };
    const int small = width();
    Atlas::WorkInBackground(true);
    Screen::SetTarget(nullptr, 5 * 216, 5 * 384);
    EXPECT_GT(width(), 0) << "the picture vanishes when the window's size changes";
    // The condition does the work, since each check asks for the picture in a new frame. The limit
    // of 1000 ends the loop if the new pixels never come.
    for (int frame = 0; width() == small && frame < 1000; ++frame) {
    }
    EXPECT_EQ(width(), 5 * small);
    EXPECT_EQ(Atlas::Of(slow).patches.size(), 1u) << "the old pixels still take room";

    Atlas::WorkInBackground(false);
    Screen::SetTarget(nullptr, 216, 384);
    EXPECT_EQ(width(), small) << "without a window, each frame waits for its pictures";
}

TEST_F(Draw, ShowsADrawingThatIsMeasuredInHundredthsOfAMillimetre) {
    Screen::SetTarget(nullptr);
    Ref<Sprite> page = Object::New("page")->Add<Sprite>();
    page->picture = Picture("../../tests/engine/draw/sprites/metric"); // red, 21000 x 29700 units
    page->transform.SetLocalScale(0.05f);
    EXPECT_EQ(ColorAt({}), 0xFF0000u);
}

TEST(Svg, FindsTheViewBoxOfAnyDrawingProgram) {
    const std::string file = Files::Saves() + "/drawing.svg", longHeader(5000, '-');
    // Numbers may be parted by spaces, commas or line breaks and written like 4e1, which is 40. A
    // viewBox inside a comment, another attribute's value or a child element doesn't count, and
    // width and height can't stand in for it.
    struct {
        std::string text;
        double left, height; // a height of 0: the file is refused
    } cases[] = {
        {"<svg viewBox=\"-60 -30 120 40\"/>", -60, 40},
        {"<?xml version='1.0'?><!--" + longHeader + "--><svg\n viewBox = '-1.5,-2, 3,\n4e1'/>", -1.5, 40},
        {"<!-- <svg viewBox=\"0 0 9 9\"> --><svg viewBox='0 0 24 24'/>", 0, 24},
        {"<svg aria-label='a > b, viewBox=\"0 0 9 9\"' viewBox=\"0 0 24 24\"/>", 0, 24},
        {"<svg width=\"24\"><marker viewBox=\"0 0 9 9\"/></svg>", 0, 0},
        {"<svg width=\"24\" height=\"24\"/>", 0, 0},
        {"<svg viewBox=\"0 0 24 0\"/>", 0, 0},
    };
    for (const auto& [text, left, height] : cases) {
        // The temporary stream closes at the end of this statement, so the text is in the file
        // before it is read.
        std::ofstream(file) << text;
        if (height == 0) {
            EXPECT_THROW(ReadViewBox(file), BadData) << text;
            continue;
        }
        const ViewBox box = ReadViewBox(file);
        EXPECT_EQ(box.left, left) << text;
        EXPECT_EQ(box.height, height) << text;
    }
}

TEST_F(Draw, ConvertsPlacesByTheCamera) {
    Ref<Camera> camera = Camera::Main();
    // Half the height of the view, so 384 pixels show 32 units, 12 pixels each. World and viewport
    // grow upwards, the screen downwards: a viewport y of 1.5 is -14 + 1.5 * 32 = 34 in the world
    // and 384 - 1.5 * 384 = -192 on the screen.
    camera->orthographicSize = 16;
    camera->transform.SetPosition({1, 2});
    struct {
        Vec2 viewport, screen, world;
    } cases[] = {{{0.5f, 0.5f}, {108, 192}, {1, 2}},
                 {{0, 0}, {0, 384}, {-8, -14}},
                 {{1, 1.5f}, {216, -192}, {10, 34}}};
    for (auto& c : cases) {
        EXPECT_EQ(camera->ViewportToWorld(c.viewport), c.world);
        EXPECT_EQ(camera->ScreenToWorld(c.screen), c.world);
        EXPECT_EQ(camera->WorldToViewport(c.world), c.viewport);
        EXPECT_EQ(camera->WorldToScreen(c.world), c.screen);
    }
}

TEST(Particles, PlayUntilEmissionsAndParticlesHaveEnded) {
    Ref<Particles> fire = Object::New("fire")->Add<Particles>();
    Ref<Particles> smoke = Object::New("smoke", &fire->object)->Add<Particles>();
    fire->duration = 0.1f;
    fire->burst = 1;
    fire->lifetime = {0.2f, 0.2f};
    fire->pictures = smoke->pictures = {Picture("battle/spark")};
    smoke->delay = 0.3f;
    smoke->duration = 0.2f;
    auto framesUntilOver = [&] {
        int frames = 0;
        for (; fire->Playing() && frames < 100; ++frames)
            AdvanceFrame();
        return frames;
    };
    fire->Play();
    // The smoke ends after 0.3 + 0.2 seconds, which is 30 frames at 60 a second.
    EXPECT_EQ(framesUntilOver(), 30) << "the child's delayed emission counts, though it has no particles";
    // Leaves the smoke out. The spark's 0.2 seconds are 12 frames, and the frame in which it
    // starts makes 13.
    fire->Play(false);
    EXPECT_EQ(framesUntilOver(), 13)
        << "its spark starts in the first frame and lives longer than the emission";

    fire->loop = true;
    fire->Play();
    AdvanceSeconds(1);
    EXPECT_TRUE(fire->Playing());
    fire->Stop();
    EXPECT_TRUE(fire->Playing()) << "the last spark still flies";
    fire->Clear();
    EXPECT_FALSE(fire->Playing());
}

} // namespace draw_test
