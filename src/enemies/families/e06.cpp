#include "enemies/families/e06.h"
#include "combat/bullets/homing_bullet.h"

COMPONENT(E06Attack);

void E06Attack::Check() const {
    if (atkSpeed <= 0)
        throw BadData("atkSpeed must be above 0");
    if (bullet && !bullet->Get<HomingBullet>())
        throw BadData("bullet must be a HomingBullet");
}

// A new hunter begins its first series at once. A hunter from the pool waits first, because it keeps its old
// pause_.
Routine E06Attack::Shoting() {
    for (float next = 0.5f;; next = 1 / atkSpeed) {
        co_await Seconds(pause_);
        co_await Volleys();
        pause_ = next;
    }
}

void E06Attack::Volley() {
    if (Ref<FrontBullet> shot = FireSized(bullet, size))
        shot->Get<HomingBullet>()->Shoot(speedBullet, Target(), ToTarget());
}
