// Cards that change every bullet which the ship fires.
#include "combat/bullets/bullet_base.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_stat.h"
#include "mods/mod_data.h"

// Larger bullets that hit harder.
class SuperShotModData : public ChangeBulletModData {
public:
    StatModifier bulletSizePercent, bulletDamagePercent;
    FIELDS(ChangeBulletModData, bulletSizePercent, bulletDamagePercent)

    void ChangeBullet(BulletBase& bullet) override {
        bullet.size.AddModifier(bulletSizePercent);
        bullet.hitInfor.damage.AddModifier(bulletDamagePercent);
    }
};
ASSET(SuperShotModData);

// Makes the gun fire faster and hit harder, enlarges its bullets, and raises the chance of critical hits.
class FocusModData : public ChangeBulletModData {
public:
    StatModifier bulletSizePercent, bulletCritChancePercent;
    FIELDS(ChangeBulletModData, bulletSizePercent, bulletCritChancePercent)

    void ApplyTo(ShipBase& ship) override {
        ChangeBulletModData::ApplyTo(ship);
        ship.shipAttack->Focus();
        ship.shipStat->critChance.AddModifier(bulletCritChancePercent);
    }
    void ChangeBullet(BulletBase& bullet) override { bullet.size.AddModifier(bulletSizePercent); }
};
ASSET(FocusModData);
