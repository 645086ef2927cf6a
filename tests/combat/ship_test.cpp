#include "combat/play_field.h"
#include "combat/range.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_move.h"
#include "engine/input/input.h"

TEST_F(Range, LooksRight) {
    AdvanceSeconds(0.4f);
    Photograph("ship-flies-in");
    FlyIn();
    AdvanceSeconds(0.5f);
    Photograph("ship-waits");
    Vec2 pixel = Camera::Main()->WorldToScreen({-2, -12});
    Input::Press(pixel);
    AdvanceFrame();
    for (int i = 0; i < 12; ++i) {
        Input::Move(pixel = pixel + Vec2{25, -8});
        AdvanceFrame();
    }
    Photograph("ship-leans");
    for (int i = 0; i < 300; ++i) {
        int before = ship->shipHealth->CurrentHp();
        AdvanceFrame();
        if (ship->shipHealth->CurrentHp() < before) {
            AdvanceFrame();
            Photograph("ship-hit");
            break;
        }
    }
}
