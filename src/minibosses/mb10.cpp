/*
 * Charges, holds the aim and fires volleys of bombs in fans. Each bomb gets a handler that spawns
 * an explosion where the bomb is destroyed, with the damage worked out when its volley was fired.
 */
#include "minibosses/mb10.h"

COMPONENT(MB10Skill01AttackComponent);

void MB10Skill01AttackComponent::PreloadIngame() {
    ShotSkill::PreloadIngame();
    RegisterPool(explosioner, numberPreloadExplosioner);
}

Routine MB10Skill01AttackComponent::Steps() {
    co_await Charge();
    HoldAim();
    co_await Volleys(numberShot, deltaShot);
}

void MB10Skill01AttackComponent::Volley() {
    // Uses ShotSkill::Damage, because this class's own Damage already contains
    // damageBulletPercent. The cast drops fractions: a factor of 0.5 on 9 gives 4.
    int damage = int(damageExplosionPercent * float(ShotSkill::Damage()));
    for (Vec2 way : Fan(Aim(), numberBullet, spreadAngle))
        if (Ref<AutoExplosionBullet> bomb = Fire(RoundedUp(damageBulletPercent))) {
            bomb->Shoot(bulletSpeed, way, bulletAcceler, FrontBullet::kNoMinimum, timeLife);
            // The owner is the bomb and not `this`, because a bomb may explode when the beetle is gone.
            bomb->onDestroy.Add(&*bomb, [=, blast = explosioner, size = radius](Vec2 place) {
                if (Ref<Explosioner> explosion = GameLoader::Instance()->SpawnExplosion(blast, place))
                    explosion->SetHitInfor(damage, nullptr, bomb->hitInfor.Causer())
                        .SetRadius(size)
                        .Explosioning();
            });
        }
}
