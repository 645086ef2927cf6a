/*
 * Leads the wall and the energy shield through the states up, hit, broken and back, and the bubble
 * through the first two, with a picture after each step. The test states no expectation of its
 * own; its result is the images.
 */
#include "checks.h"
#include "combat/range.h"
#include "combat/shield.h"
#include "combat/ship/ship_hitbox.h"
#include "mods/shields/energy_shield_manager.h"
#include "mods/shields/wall_shield_manager.h"
#include "mods/take.h"

// Pictures of each shield in each of its states: build/shots/<shield>-<state>.png.
class ShieldLooks : public Range {
protected:
    void Show(const char* shield, const char* state) { Photograph(Format("{0}-{1}", shield, state)); }
    void Hit(Shield& shield, int damage) {
        HitInfor shot;
        shot.SetInfor(damage);
        shield.Get<IHitbox>()->TakeHit(shot, shield.transform.Position() + Vec2{2, 3}, HitType::Normal);
        AdvanceFrames(4);
    }
    void UpAndHit(const char* name, Shield& shield) {
        AdvanceSeconds(0.5f);
        Show(name, "up");
        Hit(shield, 1);
        Show(name, "hit");
    }
    void BrokenAndBack(const char* name, BreakingShield& shield) {
        // So much damage that a single hit breaks the shield.
        Hit(shield, 1000000);
        Show(name, "broken");
        // Waits for the shield's own rebirth time, so the next picture shows it restored.
        AdvanceSeconds(shield.timeReborn);
        Show(name, "back");
    }
};

TEST_F(ShieldLooks, ArePhotographed) {
    FlyIn();
    ShipHitbox& hitbox = *ship->shipHitbox;
    loader->DespawnAllEnemy(true);
    Take(*ship, "wall-shield");
    UpAndHit("wall", *hitbox.wallShield);
    BrokenAndBack("wall", *hitbox.wallShield);
    Take(*ship, "protect-shiled");
    UpAndHit("bubble", *hitbox.protectShieldManager);
    // The bubble lasts 3 seconds, so it is gone before the energy shield is photographed.
    AdvanceSeconds(3);
    Take(*ship, "energy-shield");
    Take(*ship, "reflective-shield");
    UpAndHit("energy", *hitbox.energyShieldManager);
    BrokenAndBack("energy", *hitbox.energyShieldManager);
}
