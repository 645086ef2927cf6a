#include "weapons/drones/drone_attack.h"
#include "combat/bullets/auto_explosion_bullet.h"
#include "combat/bullets/explosioner.h"
#include "combat/effects/laser.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "weapons/drones/drone_base.h"

COMPONENT(DroneAttack);
COMPONENT(DroneBombAttack);
COMPONENT(DroneBeamAttack);

const DroneStat& DroneAttack::Stat() const { return *Owner<DroneBase>().droneStat; }
bool DroneAttack::ShipShoots() {
    Ref<ShipBase> ship = GameLoader::Instance()->ship;
    return ship && ship->shipAttack->CanShot();
}

// ---- bullets ----------------------------------------------------------------------------------------------

void DroneAttack::PreloadIngame() {
    bullet->PreloadIngame();
    RegisterPool(bullet, numberPreload);
}

void DroneAttack::Updating() {
    attackCountdowner_.Countdowning();
    if (attackCountdowner_.IsCountdowning() || !ShipShoots())
        return;
    attackCountdowner_.StartCountdown(0.5f / Stat().fireRate.Value());
    next_ = (next_ + 1) % firePoints.size();
    Ref<FrontBullet> shot = GameLoader::Instance()->SpawnBullet(bullet, firePoints[next_]->Position());
    if (!shot)
        return;
    shot->SetHitInfor(Stat().GetFinalDamageWeapon(), nullptr, objectBase, Stat().critChance.Value(),
                      Stat().critDamage.Value());
    shot->size.AddModifier({Stat().bulletSize.Value(), StatModType::PercentAdd});
    shot->ChangeSize();
    Launch(*shot);
}

void DroneAttack::Launch(FrontBullet& shot) { shot.Shoot(bulletSpeed, kUp); }

void DroneBombAttack::Launch(FrontBullet& shot) {
    DroneAttack::Launch(shot);
    static_cast<AutoExplosionBullet&>(shot).SetTimeLife(timeLife);
    int damage = shot.hitInfor.damage.Value() / 2;
    shot.onDestroy.Add(this, [this, damage](Vec2 place) {
        if (Ref<Explosioner> blast = GameLoader::Instance()->SpawnExplosion(droneExplosion, place))
            blast->SetHitInfor(damage, nullptr, objectBase).SetRadius(radiusBoom).Explosioning();
    });
}

// ---- a beam -----------------------------------------------------------------------------------------------

Routine DroneBeamAttack::Beams() {
    for (;;) {
        while (!objectBase || !ShipShoots())
            co_await NextFrame();
        warningLine->StartBeam();
        for (float left = delayAttack; left > 0; left -= Clock::delta) {
            warningLine->Warning(left, delayAttack / 2);
            co_await NextFrame();
        }
        warningLine->EndBeam();

        laser->hitInfor.SetInfor(Stat().GetFinalDamageWeapon(), nullptr, objectBase,
                                 Stat().critChance.Value(), Stat().critDamage.Value());
        laser->size = radiusSize + Stat().bulletSize.Value();
        laser->StartBeam();
        float tick = deltaShot;
        for (float left = laserDuration; left > 0 && ShipShoots(); left -= Clock::delta) {
            tick -= Clock::delta;
            laser->Beaming(tick <= 0);
            if (tick <= 0)
                tick += deltaShot;
            co_await NextFrame();
        }
        laser->EndBeam();
        co_await Seconds(0.5f / Stat().fireRate.Value());
    }
}

void DroneBeamAttack::OnDisable() {
    laser->EndBeam();
    warningLine->EndBeam();
}
