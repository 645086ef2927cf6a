/*
 * Fires two bullets per volley that differ only in leftFirst. Fractions of damage are dropped: 0.5
 * of 25 gives 12.
 */
#include "enemies/families/e16.h"

COMPONENT(E16Attack);

void E16Attack::Volley() {
    int damage = int(damagePercent * float(objectBase->objectStat->atk.Value()));
    for (bool leftFirst : {true, false})
        if (Ref<FrontBullet> shot = Fire(bullet)) {
            shot->SetHitInfor(damage, nullptr, objectBase);
            shot->Shoot(speedBullet, ToTarget(), amplitudeRange, cycleRange, leftFirst);
        }
}
