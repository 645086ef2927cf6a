#pragma once
// One road for all damage: whoever deals it holds a HitInfor and hands it to the victim's IHitbox.
#include "foundation/stat.h"

class CharacterBase;
class ObjectBase;

enum class HitType { Normal, Crit, Burn, OneShot }; // also the look of the floating number

// What a bullet, laser or blast may hit. The names are the colliders' tags.
enum class TargetType { Player, Enemy, ShieldEnemy, ShieldShip, EnemyBlockPierce };
Symbol TagOf(TargetType type);
inline bool IsTargeted(const std::vector<TargetType>& types, Symbol tag) {
    return std::any_of(types.begin(), types.end(), [&](TargetType type) { return TagOf(type) == tag; });
}

// What a hit does beside its damage: burns, blasts, lightning.
class IEffectAttackModable {
public:
    virtual ~IEffectAttackModable() = default;
    virtual void EffectTo(CharacterBase& victim, const Ref<ObjectBase>& causer, const IntStat& damage,
                          Vec2 position) = 0;
};
using HitEffects = std::vector<std::shared_ptr<IEffectAttackModable>>;

// A dealer owns one and fills it when its own numbers change; each hit reads it anew.
struct HitInfor {
    IntStat damage;
    std::shared_ptr<const HitEffects> effects; // the ship's own list, shared live by its bullets
    Ref<ObjectBase> causer;
    int critChance = 0;   // percent
    float critDamage = 0; // times the damage

    void SetInfor(int damageBase, std::shared_ptr<const HitEffects> effects = nullptr,
                  Ref<ObjectBase> causer = {}, int critChance = 0, float critDamage = 0);
};

class IHitbox {
public:
    virtual ~IHitbox() = default;
    virtual void TakeHit(const HitInfor& hit, Vec2 position, HitType type = HitType::Normal) = 0;
};
