#pragma once
// Cards that give the ship's hits another effect besides their damage.
#include "combat/bullets/explosioner.h"
#include "mods/mod_data.h"

// The ship's hits set enemies on fire.
class BurnShotModData : public ModData {
public:
    float duration = 0, deltaBurn = 0; // seconds that the fire lasts, and seconds between two ticks
    float damagePercent = 0;           // the damage of one tick, as a share of the hit's damage
    FIELDS(ModData, duration, deltaBurn, damagePercent)
    void ApplyTo(ShipBase& ship) override;
};

class BurnShotModInfor : public ModInforOf<BurnShotModData>, public IEffectAttackModable {
public:
    explicit BurnShotModInfor(BurnShotModData& card)
        : ModInforOf(card), duration(card.duration), damagePercent(card.damagePercent) {}
    FloatStat duration, damagePercent;
    int maxBurnStack = 1;

    std::shared_ptr<ModInfor> Clone() const override { return std::make_shared<BurnShotModInfor>(*this); }
    void Burn(CharacterBase& victim, const Ref<ObjectBase>& causer, int damage) const;
    void EffectTo(CharacterBase& victim, const Ref<ObjectBase>& causer, const IntStat& damage,
                  Vec2) override {
        Burn(victim, causer, damage.Value());
    }
};

// Hits may cause an explosion.
class BlastModData : public ModData {
public:
    float chance = 0; // percent
    // `radius` is in world units, `damagePercent` is a share of the hit's damage.
    float radius = 0, damagePercent = 0;
    Need<Explosioner> explosioner;
    int numberPreload = 0;
    FIELDS(ModData, chance, radius, damagePercent, explosioner, numberPreload)

    void PreloadOpenApp() override;
};

class BlastModInfor : public ModInforOf<BlastModData> {
public:
    explicit BlastModInfor(BlastModData& card)
        : ModInforOf(card), radius(card.radius), damagePercent(card.damagePercent) {}
    FloatStat radius, damagePercent;

protected:
    void MayExplode(const Ref<ObjectBase>& causer, int damage, Vec2 position) const;
};
