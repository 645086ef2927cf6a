#include "enemies/families/e06.h"
#include "combat/bullets/homing_bullet.h"

COMPONENT(E06Attack);

// The first pause is the last one of its earlier life: those that come again are less hasty.
Routine E06Attack::Shoting() {
    for (float next = 0.5f;; next = 1 / atkSpeed) {
        co_await Seconds(pause_);
        co_await Volleys();
        pause_ = next;
    }
}

void E06Attack::Volley() {
    if (Ref<FrontBullet> shot = Fire(bullet)) {
        shot->Get<HomingBullet>()->Shoot(speedBullet, Target(), ToTarget());
        shot->SetSize(size * shot->size.Value());
    }
}
