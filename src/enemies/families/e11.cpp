/*
 * Fires the volleys, waits half a second, and ends the attack.
 */
#include "enemies/families/e11.h"
#include "enemies/enemy_move.h"

COMPONENT(E11Attack);

Routine E11Attack::Shoting() {
    co_await Volleys();
    co_await Seconds(0.5f);
    EndAttack();
}

void E11Attack::AimTarget() { Owner<EnemyBase>().enemyMove->LookDown(); }

void E11Attack::Volley() {
    Vec2 first = GamePlayHelper::RotateDirection(firePoint->Up(), float(randomAngle.GetRandomValue()));
    // Ten bullets stand 36 degrees apart, from 0 to 324, so none doubles the first. With
    // numberBullet at 0, nothing is fired or divided.
    for (int i = 0; i < numberBullet; ++i)
        if (Ref<FrontBullet> shot = FireSized(bullet))
            shot->Shoot(speedBullet,
                        GamePlayHelper::RotateDirection(first, 360 * float(i) / float(numberBullet)));
}
