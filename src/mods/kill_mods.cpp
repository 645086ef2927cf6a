// Cards that act when the ship kills an enemy, helps to kill it, or gains a level.
#include "combat/bullets/explosioner.h"
#include "combat/bullets/front_bullet.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_stat.h"
#include "foundation/random_helper.h"
#include "mods/hit_mods.h"

// Heals `share` of the ship's maximum hit points.
static void Heal(ShipBase& ship, float share) {
    // Rounds up, so that a small share still heals: 0.25 of 90 is 22.5 and heals 23, and any share
    // above zero heals at least 1.
    int hp = int(std::ceil(share * float(ship.shipStat->maxHP.Value())));
    ship.shipHealth->AddHpWithHealingEffect(hp, ShipHealth::Healed::BloodSucking);
}

class LifeLeechModData : public KillModData {
public:
    // A fraction despite its name, since Heal multiplies by it directly: 0.5 heals half of the
    // maximum.
    float hpPercent = 0;
    FIELDS(KillModData, hpPercent)
    void ActionKill(ShipBase& killer, CharacterBase&) override { Heal(killer, hpPercent); }
};
ASSET(LifeLeechModData);

class LevelupHealModData : public LevelupModData {
public:
    // Also a fraction of the maximum, where 1 is a full heal.
    float healPercent = 0;
    FIELDS(LevelupModData, healPercent)
    void ActionLevelup(ShipBase& ship) override { Heal(ship, healPercent); }
};
ASSET(LevelupHealModData);

// Runs `burst` with a probability of `chance` percent, one frame after the victim's death and at its place.
template <class F> static void MaySetOff(int chance, ShipBase& killer, const CharacterBase& victim, F burst) {
    // The roll is made at once and only the burst waits. The position is copied because the victim
    // may be gone by then. The delay is started on the killer, which the callback holds by
    // reference.
    if (RandomHelper::RandomWithProbability(chance))
        killer.After(Clock::kStep,
                     [&killer, position = victim.transform.Position(), burst] { burst(killer, position); });
}

// A kill may leave an explosion where the victim died.
class DeathExplosionModData : public KillModData {
public:
    int chance = 0; // percent
    Need<Explosioner> explosioner;
    // `radius` is in world units, `damagePercent` is a share of the ship's weapon damage.
    float radius = 0, damagePercent = 0;
    int numberPreload = 0;
    FIELDS(KillModData, chance, explosioner, radius, damagePercent, numberPreload)

    void PreloadOpenApp() override { RegisterPool(explosioner, numberPreload); }
    void ActionKill(ShipBase& killer, CharacterBase& victim) override {
        MaySetOff(chance, killer, victim, [this](ShipBase& ship, Vec2 position) {
            // Uses the weapon damage at the moment of the blast, not at the kill, and rounds to
            // the nearest whole number.
            int damage = int(std::lrint(damagePercent * float(ship.shipStat->GetFinalDamageWeapon())));
            // The card's radius is used as it stands. Unlike BlastModInfor::MayExplode, this code
            // does not add the ship's blastRadiusPercent.
            if (Ref<Explosioner> blast = GameLoader::Instance()->SpawnExplosion(explosioner, position))
                blast->SetHitInfor(damage, nullptr, &ship).SetRadius(radius).Explosioning();
        });
    }
};
ASSET(DeathExplosionModData);

// A kill may set the enemies nearby on fire. This needs the burn card.
class DeathBurnModData : public KillModData {
public:
    int chance = 0; // percent
    // Radius of the circle around the victim's place in which enemies catch fire.
    float radius = 0;
    FIELDS(KillModData, chance, radius)

    void ActionKill(ShipBase& killer, CharacterBase& victim) override {
        MaySetOff(chance, killer, victim, [this](ShipBase& ship, Vec2 position) {
            // Looked up when the burst runs, so the fire has the duration, strength and stack
            // limit that upgrades have given it by then. Without the burn card a successful roll
            // has no effect.
            auto fire = ship.shipSkill->GetModInfor<BurnShotModInfor>();
            if (!fire)
                return;
            // Colliders without a CharacterBase are passed over. The ship's full weapon damage
            // stands in for the hit's damage: 80 with a burn share of 0.25 makes ticks of 20.
            for (const Hit& hit : OverlapCircle(position, radius, "Enemy"))
                if (Ref<CharacterBase> neighbour = hit.collider->object.Get<CharacterBase>())
                    fire->Burn(*neighbour, &ship, ship.shipStat->GetFinalDamageWeapon());
        });
    }
};
ASSET(DeathBurnModData);

// ---- shrapnel

class DeadSpreadModData : public ModData {
public:
    int chance = 0; // percent
    Need<FrontBullet> bullet;
    float bulletSpeed = 0, bulletAcceler = 0;
    // The number of bullets in one burst, spread evenly over the full circle. With 0 no bullet is
    // spawned.
    int numberDirection = 0;
    float damagePercent = 0; // each bullet's share of the ship's weapon damage
    int numberPreload = 0;
    FIELDS(ModData, chance, bullet, bulletSpeed, bulletAcceler, numberDirection, damagePercent, numberPreload)

    void PreloadOpenApp() override {
        bullet->PreloadIngame();
        RegisterPool(bullet, numberPreload);
    }
    void ApplyTo(ShipBase& ship) override;
};
ASSET(DeadSpreadModData);

// The shrapnel effect as the ship carries it. The numbers stay in the card; only isSuperBullet
// belongs to this object.
class DeadSpreadModInfo : public ModInforOf<DeadSpreadModData>, public IKillMod {
public:
    using ModInforOf::ModInforOf;
    bool isSuperBullet = false; // true: shrapnel has the critical hits and card effects of the ship's bullets

    // Returns a copy without isSuperBullet, which is the effect of another card.
    std::shared_ptr<ModInfor> Clone() const override {
        auto clone = std::make_shared<DeadSpreadModInfo>(*this);
        clone->isSuperBullet = false;
        return clone;
    }

    void ActionKill(ShipBase& killer, CharacterBase& victim) override {
        // Copies the card reference and the flag instead of capturing this, so the delayed burst
        // doesn't need this object any more. The flag counts as it was at the kill.
        MaySetOff(modData->chance, killer, victim,
                  [card = modData, super = isSuperBullet](ShipBase& ship, Vec2 position) {
                      for (int i = 0; i < card->numberDirection; ++i) {
                          Ref<FrontBullet> bullet =
                              GameLoader::Instance()->SpawnBullet(card->bullet, position);
                          // If no bullet can be had, the rest of the burst is dropped too.
                          if (!bullet)
                              return;
                          Load(*bullet, ship, *card, super);
                          // The first bullet flies straight down and the others are turned in
                          // equal steps: four directions give 0, 90, 180 and 270 degrees. Dividing
                          // as float keeps the steps even for numbers such as 7.
                          float turn = 360 / float(card->numberDirection) * float(i);
                          bullet->Shoot(card->bulletSpeed, GamePlayHelper::RotateDirection(kDown, turn),
                                        card->bulletAcceler);
                      }
                  });
    }

private:
    static void Load(BulletBase& bullet, ShipBase& ship, const DeadSpreadModData& card, bool super) {
        const ShipStat& stat = *ship.shipStat;
        // Rounds up, so a small share of a weak weapon still does at least 1 damage.
        int damage = int(std::ceil(card.damagePercent * float(stat.GetFinalDamageWeapon())));
        // Plain shrapnel passes no card effects and no critical values.
        if (!super)
            return bullet.SetHitInfor(damage, nullptr, &ship);
        // With the ship's effect list, shrapnel hits can burn or explode just like the ship's own
        // bullets.
        bullet.SetHitInfor(damage, ship.shipSkill->effectAttackMods, &ship, stat.critChance.Value(),
                           stat.critDamage.Value());
        // Runs after SetHitInfor, because these cards modify the damage set there, and before
        // ChangeSize, because they also modify the bullet's size.
        for (const auto& mod : ship.shipSkill->changeBulletMods)
            mod->ChangeBullet(bullet);
        bullet.ChangeSize();
    }
};

void DeadSpreadModData::ApplyTo(ShipBase& ship) {
    ModData::ApplyTo(ship);
    ship.shipSkill->AddKillAttackMod(std::make_shared<DeadSpreadModInfo>(*this));
}

// Switches on the full bullet effects for shrapnel from later kills. Without the shrapnel card it
// does nothing.
CARD(SpreadEffectModData) {
    if (auto shrapnel = ship.shipSkill->GetModInfor<DeadSpreadModInfo>())
        shrapnel->isSuperBullet = true;
}
