#include "combat/bullets/front_bullet.h"
#include "combat/play_field.h"
#include "combat/range.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_skill.h"
#include "combat/ship/ship_stat.h"
#include "mods/shields/aura_system_manager.h"
#include "mods/shields/energy_shield_manager.h"
#include "mods/shields/protect_shield_manager.h"
#include "mods/shields/reflective_shield_manager.h"
#include "mods/shields/wall_shield_manager.h"
#include "weapons/satellites/satellite_manager.h"

namespace {
class Shields : public Range {
protected:
    Shields() { FlyIn(); }
    void Fire(Vec2 from, Vec2 to, int damage = 100) {
        Ref<FrontBullet> b =
            loader->SpawnBullet<FrontBullet>(LoadTemplate<FrontBullet>("bullets/round"), from);
        b->SetHitInfor(damage, nullptr, {});
        b->Shoot(10, to - from);
    }
    void Volley(int damage = 100) {
        Vec2 place = ship->transform.Position();
        for (int i = -4; i <= 4; ++i)
            Fire(place + DirectionOf(float(i) * 18) * 3.5f, place, damage);
    }
};

TEST_F(Shields, LooksRight) {
    ShipHitbox& hitbox = *ship->shipHitbox;
    auto film = [&](const char* name, int frames, int pictures) {
        for (int i = 0; i < pictures; ++i) {
            AdvanceFrames(frames);
            Photograph(Format("{0}-{1}", name, i));
        }
    };
    hitbox.TurnOnProtectShield(-1);
    AdvanceSeconds(0.5f);
    Fire(ship->transform.Position() + Vec2{2, 3}, ship->transform.Position());
    AdvanceFrames(11);
    film("bubble", 4, 4);
    hitbox.TurnOffProtectShield();
    AdvanceSeconds(0.5f);
    Ref<ShipHitbox> h = &hitbox;
    hitbox.energyShieldManager->EnableEnergyShield(1000, 0, 3, {h.Find(), &ShipHitbox::EnergyShieldReborn},
                                                   {h.Find(), &ShipHitbox::DisableEnergyShield});
    AdvanceSeconds(0.5f);
    Fire(ship->transform.Position() + Vec2{2, 3}, ship->transform.Position());
    AdvanceFrames(11);
    film("energy", 4, 4);
    Fire(ship->transform.Position() + Vec2{2, 3}, ship->transform.Position(), 2000);
    AdvanceFrames(11);
    film("break", 4, 4);
    hitbox.satelliteManager->rotateSpeed = -200;
    hitbox.satelliteManager->object.SetActive(true);
    hitbox.auraSystemManager->EnableAuraOffense(0.5f, 0.8f, 4.5f);
    AdvanceSeconds(0.5f);
    film("aura", 7, 4);
}
} // namespace
