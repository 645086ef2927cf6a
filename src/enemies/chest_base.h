#pragma once
// A treasure chest that flies across the field. It harms nobody, and shooting it doesn't count as a kill. It
// drops its coins if the player shoots it open before it has left the field.
#include "combat/character_hitbox.h"
#include "combat/effects/character_skill.h"
#include "enemies/enemy_base.h"

class ChestBase : public CharacterBase {
public:
    AreaType spawnBorderType = AreaType::OneHalf;
    float spawnBorderOffset = 1; // how far outside the field it appears
    EnemyType eType = EnemyType::Normal;
    int numberChipFake = 5; // coin pickups that it drops; the wave sets their value
    FIELDS(CharacterBase, spawnBorderType, spawnBorderOffset, eType, numberChipFake)

    Event<ChestBase&> onRemove; // it left the field unopened

    void Spawn(); // places it at the border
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
