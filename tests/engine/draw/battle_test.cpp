// Takes a picture of a whole battle and compares it with the designer's picture.
#include "checks.h"
#include "engine/draw/painter.h"
#include "engine/engine.h"
#include "engine/object/kernel.h"
#include "engine/object/loader.h"
#include "engine/platform/frame.h"
#include <SDL2/SDL.h>
#include <cairo.h>
#include <gtest/gtest.h>
using namespace engine;

namespace battle_test {

// One picture in many places.
class Scatter : public Renderer {
public:
    Picture picture;
    Blend blend = Blend::Normal;
    std::vector<std::vector<float>> places; // x, y and perhaps a rotation
    FIELDS(Renderer, picture, blend, places)

    void Paint(Painter& painter) override {
        for (const std::vector<float>& at : places) {
            Place place;
            place.position = {at[0], at[1]};
            place.Turn(at.size() > 2 ? at[2] : 0);
            painter.Picture(picture, place, picture.Size() / kDrawingUnits, {}, blend);
        }
    }
};
COMPONENT(Scatter);

void EnterBattle() {
    Loader scene("tests/engine/draw/battle.json", "battle");
    scene.MakeScene();
    while (scene.ReadMore())
        ;
    scene.Check();
    Object& top = Kernel::SceneTop();
    scene.EnterScene(top);
    // Starts three blasts one after another, because battle.png shows them at different ages.
    for (int frame = 0; frame < 18; ++frame) {
        const char* blast = frame == 0 ? "old blast" : frame == 9 ? "large blast" : "small blast";
        if (frame == 0 || frame == 9 || frame == 14)
            top.Find(blast)->SetActive(true);
        AdvanceFrame();
    }
}

// The average difference between the colours of the picture and those of battle.png, from 0 to 255. Compares
// blocks of pixels, because some particles have random positions.
double DifferenceFromTarget(SDL_Surface& picture) {
    cairo_surface_t* target = cairo_image_surface_create_from_png("tests/engine/draw/battle.png");
    const int width = cairo_image_surface_get_width(target), height = cairo_image_surface_get_height(target);
    const int stride = cairo_image_surface_get_stride(target), block = picture.w / width;
    const uint8_t *drawn = static_cast<uint8_t*>(picture.pixels),
                  *wanted = cairo_image_surface_get_data(target);
    double difference = 0;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            for (int channel = 0; channel < 3; ++channel) {
                int sum = 0;
                for (int i = 0; i < block * block; ++i)
                    sum += drawn[(y * block + i / block) * picture.pitch + (x * block + i % block) * 4 +
                                 channel];
                difference += std::abs(sum / (block * block) - wanted[y * stride + x * 4 + channel]);
            }
    cairo_surface_destroy(target);
    return difference / (width * height * 3);
}

TEST(Battle, LooksAsDesigned) {
    EnterBattle();
    for (int width : {1080, 540}) {
        Screen::SetTarget(nullptr, width, width * 16 / 9);
        Photograph("battle-" + std::to_string(width));
        EXPECT_LT(DifferenceFromTarget(Screen::Photograph()), 4);
    }
}

} // namespace battle_test
