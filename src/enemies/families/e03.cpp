#include "enemies/families/e03.h"
#include "enemies/enemy_move.h"

COMPONENT(E03Attack);

void E03Attack::Check() const {
    if (atkSpeed <= 0)
        throw BadData("atkSpeed must be above 0");
}

Routine E03Attack::Shoting() {
    for (float pause = 0.5f;; pause = 1 / atkSpeed) {
        does_ = Waits;
        co_await Seconds(pause);
        does_ = Aims;
        co_await Seconds(0.6f);
        does_ = Fires;
        co_await Volleys();
    }
}

// The barrel doesn't turn while it fires, so the ship is safe as soon as it has left the line of fire.
void E03Attack::AimTarget() {
    if (does_ == Waits)
        Owner<EnemyBase>().enemyMove->LookDown();
    else if (does_ == Aims)
        Owner<EnemyBase>().LookTarget(true);
}

void E03Attack::Volley() {
    if (Ref<FrontBullet> shot = FireSized(bullet))
        shot->Shoot(speedBullet, -transform.Up());
}
