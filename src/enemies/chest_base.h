#pragma once
// A treasure chest that flies across the field. It drops coins when the player shoots it open. This doesn't
// count as a kill.
#include "combat/character_hitbox.h"
#include "combat/effects/character_skill.h"
#include "enemies/enemy_base.h"

class ChestBase : public CharacterBase {
public:
    AreaType spawnBorderType = AreaType::OneHalf;
    float spawnBorderOffset = 1; // how far outside the field the chest appears
    EnemyType eType = EnemyType::Normal;
    int numberChipFake = 5; // number of coin pickups in the chest; the wave sets their value
    FIELDS(CharacterBase, spawnBorderType, spawnBorderOffset, eType, numberChipFake)

    Event<ChestBase&> onRemove; // raised when the chest leaves the field unopened

    void Spawn(); // places the chest at the border
    void Despawn();
    void Die() override;
    void RemoveMe() override;

protected:
    const StateGraph& States() const override;
};

class ChestHitbox : public CharacterHitbox {
public:
    FIELDS(CharacterHitbox)
    using CharacterHitbox::TakeHitDamage;
    void TakeHitDamage(int damage, Vec2 position, const Ref<ObjectBase>& causer, HitType type) override;
    void CaculateTakeDamageWithCritical(const HitInfor& hit) override;
};

// Ignores burns, so that a chest doesn't burn.
class ChestSkill : public CharacterSkill {
public:
    FIELDS(CharacterSkill)
    void AddCountdownEffect(BurnEffect) override {}
};
