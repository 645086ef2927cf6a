#include "debug/test_components.h"
#include "runs/game_controller.h"

COMPONENT(TestMod);
COMPONENT(TestMove);
COMPONENT(TestClassssssss);

void TestMod::AddMod() {
    for (int left = std::exchange(number, 1); left > 0; --left)
        mod->ApplyTo(*GameController::Instance()->Ship());
}

void TestMove::OnFrame() {
    const float angle = float(Clock::now) * freq;
    transform.SetPosition(Vec2{std::cos(angle), std::sin(angle)} * unit);
    unit += Clock::delta;
}

// Returns how many different colours there are. A longer list repeats them.
static size_t FillWithSafeColors(std::vector<Color>& colors, float darkest, float brightest) {
    // Red and green are equal in each colour, because colour-blind people confuse these two most often.
    std::vector<Color> safe{{0, 0, 0.2f},    {0, 0, 1},       {0.4f, 0.4f, 0}, {0.4f, 0.4f, 0.4f},
                            {0.4f, 0.4f, 1}, {0.8f, 0.8f, 1}, {1, 1, 0},       {1, 1, 0.8f}};
    std::erase_if(safe, [&](Color color) {
        const float brightness = 0.3f * color.r + 0.59f * color.g + 0.11f * color.b;
        return brightness < darkest || brightness > brightest;
    });
    for (size_t i = 0; i < colors.size() && !safe.empty(); ++i)
        colors[i] = safe[i % safe.size()];
    return std::min(colors.size(), safe.size());
}

void TestClassssssss::OnFrame() {
    if (Keyboard::Down("Down"))
        LogError(std::to_string(FillWithSafeColors(color, min, max)));
}
