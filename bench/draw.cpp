// The cost of listing everything visible in the heaviest moment of a battle, and of drawing it without a graphics
// card.
#include "engine/draw/painter.h"
#include "engine/engine.h"
#include <benchmark/benchmark.h>
using namespace engine;

namespace {

void AddSprites(int count, std::string_view picture) {
    for (int i = 0; i < count; ++i) {
        Ref<Sprite> sprite = Object::New("sprite")->Add<Sprite>();
        sprite->picture = Picture(picture);
        sprite->transform.SetPosition({Random::Range(-10.0f, 10.0f), Random::Range(-18.0f, 18.0f)});
        sprite->transform.SetRotation(Random::Range(0.0f, 360.0f));
    }
}

// A number over an enemy: four figures.
class Figures : public Renderer {
public:
    FIELDS(Renderer)
    void Paint(Painter& painter) override {
        // Made once, when the first number is painted: 30 x 40 = 1,200 bytes, one for each pixel.
        static const Picture figure = MakePicture(30, 40, std::vector<uint8_t>(1200, 255));
        Place place = transform.World();
        // Moves before it draws, so the figures stand 0.5, 1, 1.5 and 2 to the right of the
        // object.
        for (int i = 0; i < 4; ++i) {
            place.position.x += 0.5f;
            painter.Picture(figure, place, {0.5f, 0.7f}, {});
        }
    }
};

void FillScreen() {
    // Both benchmarks call this, and the library runs each of them several times. Without the
    // flag, every call would add another 2,000 sprites and the measured scene would grow.
    static bool full = false;
    if (std::exchange(full, true))
        return;
    Object::New("camera")->Add<Camera>();
    for (const char* layer : {"z1-far", "z1-mid", "z1-near"})
        Object::New(layer)->Add<ScrollingPicture>()->picture = Picture(std::string("battle/zones/") + layer);
    AddSprites(2000, "battle/bullet-round");
    AddSprites(60, "battle/e05");
    // Rows run from y = -15 to 14; the 100 numbers fill them three times, and the ten lowest a
    // fourth time.
    for (int i = 0; i < 100; ++i)
        Object::New("figures")->Add<Figures>()->transform.SetPosition({0, float(i % 30) - 15});
    Painter::PaintAll(); // the first time draws the pictures
}

// Each turn lists the whole scene again. DoNotOptimize keeps the compiler from dropping a result
// that nothing reads.
void DrawList(benchmark::State& state) {
    FillScreen();
    for (auto _ : state)
        benchmark::DoNotOptimize(Painter::PaintAll().Corners().data());
}
BENCHMARK(DrawList)->Unit(benchmark::kMicrosecond);

void WithoutGraphicsCard(benchmark::State& state) {
    FillScreen();
    for (auto _ : state)
        benchmark::DoNotOptimize(&Screen::Photograph());
}
BENCHMARK(WithoutGraphicsCard)->Unit(benchmark::kMillisecond);

} // namespace
