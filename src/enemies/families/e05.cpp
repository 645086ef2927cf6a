/*
 * Fires its volleys as symmetrical fans around the aim, rests for a second and ends the attack.
 */
#include "enemies/families/e05.h"

COMPONENT(E05Attack);

Routine E05Attack::Shoting() {
    co_await Volleys();
    co_await Seconds(1);
    EndAttack();
}

void E05Attack::Volley() {
    Vec2 aim = ToTarget();
    auto shoot = [&](Vec2 way) {
        if (Ref<FrontBullet> shot = FireSized(bullet))
            shot->Shoot(speedBullet, way);
    };
    shoot(aim);
    // With 5 bullets and 15 degrees, the pairs fly at 15 and -15, then at 30 and -30 degrees from
    // the aim.
    for (int pair = 1; pair <= numberBullet / 2; ++pair)
        for (float side : {1.0f, -1.0f})
            shoot(GamePlayHelper::RotateDirection(aim, side * spreadAngle * float(pair)));
}
