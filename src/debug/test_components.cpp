#include "debug/test_components.h"
#include "runs/game_controller.h"

COMPONENT(TestMod);
COMPONENT(TestMove);

void TestMod::AddMod() {
    for (int left = std::exchange(number, 1); left > 0; --left)
        mod->ApplyTo(*GameController::Instance()->Ship());
}

void TestMove::OnFrame() {
    const float angle = float(Clock::now) * freq;
    transform.SetPosition(Vec2{std::cos(angle), std::sin(angle)} * unit);
    unit += Clock::delta;
}
