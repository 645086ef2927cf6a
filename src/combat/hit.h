#pragma once
// To deal damage, the attacker fills a HitInfor and passes it to the victim's IHitbox.
#include "foundation/stat.h"

class CharacterBase;
class ObjectBase;

enum class HitType { Normal, Crit, Burn, OneShot }; // selects the look of the damage number

// The kinds of targets of bullets, blasts and lightning. Each is the tag of the target's collider.
enum class TargetType { Player, Enemy, ShieldEnemy, ShieldShip, EnemyBlockPierce };
Symbol TagOf(TargetType type);
inline bool IsTargeted(const std::vector<TargetType>& types, Symbol tag) {
    return std::any_of(types.begin(), types.end(), [&](TargetType type) { return TagOf(type) == tag; });
}

// An extra effect of a hit, such as a burn or a blast.
class IEffectAttackModable {
public:
    virtual ~IEffectAttackModable() = default;
    virtual void EffectTo(CharacterBase& victim, const Ref<ObjectBase>& causer, const IntStat& damage,
                          Vec2 position) = 0;
};
using HitEffects = std::vector<std::shared_ptr<IEffectAttackModable>>;

// The attacker fills a HitInfor before it attacks. If its stats change later, `damage` stays the same.
struct HitInfor {
    IntStat damage;
    std::shared_ptr<const HitEffects> effects; // a ship's bullets share one list, so new cards act at once
    int critChance = 0;                        // percent
    float critDamage = 0;                      // a critical hit's damage, as a factor on `damage`

    void SetInfor(int damageBase, std::shared_ptr<const HitEffects> effects = nullptr,
                  const Ref<ObjectBase>& causer = {}, int critChance = 0, float critDamage = 0);

    // The attacker. Empty when the attacker is gone, because the pool may have reused it for another enemy.
    Ref<ObjectBase> Causer() const { return causerLife_.Going() ? causer_ : nullptr; }
    void SetCauser(const Ref<ObjectBase>& causer);

private:
    Ref<ObjectBase> causer_;
    Life causerLife_;
};

class IHitbox {
public:
    virtual ~IHitbox() = default;
    virtual void TakeHit(const HitInfor& hit, Vec2 position, HitType type = HitType::Normal) = 0;
};
