/*
 * Fires a drone's weapon while the ship itself can shoot, as single bullets or as a laser beam.
 * Both kinds read damage, fire rate and size through DroneBase::droneStat, so Launch must have set
 * it first. The bullet attack runs a countdown in Updating and moves on one barrel per shot, while
 * the beam attack is an endless routine that OnEnable starts.
 */
#include "weapons/drones/drone_attack.h"
#include "combat/bullets/front_bullet.h"
#include "combat/effects/laser.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "weapons/drones/drone_base.h"

COMPONENT(DroneAttack);
COMPONENT(DroneBeamAttack);

const DroneStat& DroneAttack::Stat() const { return *Owner<DroneBase>().droneStat; }
float DroneAttack::FireRate() const { return 0.5f / Stat().fireRate.Value(); }

void DroneAttack::Arm(HitInfor& hit) const {
    hit.SetInfor(Stat().GetFinalDamageWeapon(), nullptr, objectBase, Stat().critChance.Value(),
                 1 + Stat().critDamage.Value());
}

bool DroneAttack::ShipShoots() {
    Ref<ShipBase> ship = GameLoader::Instance()->ship;
    return ship && ship->shipAttack->CanShot();
}

// ---- bullets ----------------------------------------------------------------------------------------------

void DroneAttack::Check() const {
    // Updating takes next_ modulo the number of fire points, so an empty list would mean a
    // division by zero.
    if (!Get<DroneBase>() || firePoints.empty())
        throw BadData("needs a DroneBase beside it, and a fire point");
    if (!bullet)
        throw AbsentReference("needs a 'bullet'");
}

void DroneAttack::Initialize() { attackCountdowner_.StartCountdown(FireRate()); }

void DroneAttack::PreloadIngame() {
    bullet->PreloadIngame();
    RegisterPool(bullet, numberPreload);
}

void DroneAttack::Updating() {
    // The countdown stands still while the ship holds its fire.
    if (!ShipShoots())
        return;
    attackCountdowner_.Countdowning();
    if (attackCountdowner_.IsCountdowning())
        return;
    attackCountdowner_.Addtime(FireRate());
    // Steps before firing, so three barrels are used in the order 1, 2, 0. The turn and the time
    // are spent even if no bullet is spawned.
    next_ = (next_ + 1) % firePoints.size();
    Ref<FrontBullet> shot = GameLoader::Instance()->SpawnBullet(bullet, firePoints[next_]->Position());
    if (!shot)
        return;
    Arm(shot->hitInfor);
    shot->size.AddModifier({Stat().bulletSize.Value(), StatModType::PercentAdd});
    shot->ChangeSize();
    shot->Shoot(2 * Stat().bulletSpeed.Value(), kUp);
}

// ---- a beam -----------------------------------------------------------------------------------------------

void DroneBeamAttack::Check() const {
    if (!Get<DroneBase>())
        throw BadData("needs a DroneBase beside it");
}

// A higher fire rate shortens everything: the warning, the beam, the time between its hits, and the pause.
Routine DroneBeamAttack::Beams() {
    for (;;) {
        while (!objectBase || !ShipShoots())
            co_await NextFrame();
        // Fixed for one warning and beam. With a base rate of 1.2 and a current rate of 2.4, pace
        // is 0.5, and a beam of 0.8 seconds lasts 0.4.
        const float pace = Stat().fireRate.GetBaseValue() / Stat().fireRate.Value();
        warningLine->StartBeam();
        for (float left = pace * delayAttack; left > 0 && ShipShoots(); left -= Clock::delta) {
            warningLine->Warning(left, pace * delayAttack / 2);
            co_await NextFrame();
        }
        warningLine->EndBeam();
        // If the ship stopped during the warning, the routine waits again, without a beam or a
        // pause.
        if (!ShipShoots())
            continue;

        Arm(laser->hitInfor);
        laser->size = radiusSize + Stat().bulletSize.Value();
        laser->StartBeam();
        Countdowner left, tick;
        left.StartCountdown(pace * laserDuration);
        tick.StartCountdown(pace * deltaShot);
        while (left.IsCountdowning() && ShipShoots()) {
            left.Countdowning();
            tick.Countdowning();
            // Beaming has to see the timeout before Addtime extends the countdown.
            laser->Beaming(tick.IsTimeOut());
            if (tick.IsTimeOut())
                tick.Addtime(pace * deltaShot);
            co_await NextFrame();
        }
        laser->EndBeam();
        co_await Seconds(FireRate());
    }
}

// The drone can be disabled in the middle of a cycle, for example by DroneBase::RemoveMe.
void DroneBeamAttack::OnDisable() {
    laser->EndBeam();
    warningLine->EndBeam();
}
