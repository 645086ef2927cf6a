// Two bullets of the twisted gun. One passes through enemies, the other leaps from enemy to enemy. The number
// of hits or leaps comes from the bullet's template; the ship's stats don't change it.
#include "combat/bullets/pierce_front_bullet.h"
#include "combat/ship/ship_stat.h"
#include "weapons/bullets/front_bounce_bullet.h"

class PierceSinBullet : public PierceFrontBullet {
public:
    FIELDS(PierceFrontBullet)
    void FiredBy(const ShipStat& ship) override { SetTimeFading(ship.bulletFadeTimeLife.Value()); }
};
COMPONENT(PierceSinBullet);

class SinFrontBounceBullet : public FrontBounceBullet {
public:
    FIELDS(FrontBounceBullet)
    void FiredBy(const ShipStat&) override {}
};
COMPONENT(SinFrontBounceBullet);
