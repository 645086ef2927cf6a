// Cards for the wall that moves from side to side in the middle of the field.
#include "combat/game_loader.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_stat.h"
#include "mods/mod_data.h"
#include "mods/shields/wall_shield_manager.h"

class WallShieldModData : public BuffModData {
public:
    int hp = 1000, damage = 100;
    float timeReborn = 10, speed = 4; // timeReborn in seconds, speed in world units a second
    FIELDS(BuffModData, hp, damage, timeReborn, speed)

    void Check() const override {
        if (speed <= 0)
            throw BadData("speed must be above 0");
    }
    void Buff(ShipBase& ship) override {
        constexpr Vec2 kStart{10, 0};
        ShipHitbox& hitbox = *ship.shipHitbox;
        hitbox.wallShield =
            Copy(hitbox.wallShieldManager->object, &GameLoader::Instance()->object, At{kStart})
                ->Get<WallShieldManager>();
        hitbox.wallShield->EnableWallShield(hp, damage, timeReborn, speed);
    }
};
ASSET(WallShieldModData);

CARD(ShieldHPModData, std::vector<StatModifier>, hpBuff) {
    if (Ref<WallShieldManager> wall = ship.shipHitbox->wallShield)
        wall->maxHP.AddModifier(Next(ship, hpBuff));
}

// The wall explodes when it breaks.
class ShieldBlowModData : public BuffModData {
public:
    // `percentDamage` is a multiple of the ship's attack, `radius` is in world units.
    float percentDamage = 0, radius = 0;
    FIELDS(BuffModData, percentDamage, radius)
    void Buff(ShipBase& ship) override {
        Ref<WallShieldManager> wall = ship.shipHitbox->wallShield;
        if (!wall)
            return;
        wall->explodes = true;
        wall->explosionDamage.SetBaseValue(int(percentDamage * float(ship.shipStat->AttackOutsideZones())));
        wall->explosionRadius.SetBaseValue(radius);
    }
};
ASSET(ShieldBlowModData);
