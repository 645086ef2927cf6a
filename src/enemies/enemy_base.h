#pragma once
// The root component of regular enemies, minions, minibosses and bosses.
//
// Code that spawns an enemy sets its strength before Initialize:
//
//     if (Ref<EnemyBase> enemy = loader->SpawnEnemy<EnemyBase>(original, {})) {
//         enemy->ChangedStatWithMultipler(difficulty);
//         enemy->Initialize();
//     }
#include "combat/character_base.h"
#include "combat/play_field.h"

class EnemyMove;

enum class EnemyType { Normal, Elite, Champion, Boss, Miniboss }; // an enemy's rank

class EnemyStat : public CharacterStat {
public:
    int maxHPInit = 400, atkInit = 100; // the run's difficulty multiplies them
    float sizeInit = 1;                 // the enemy's scale while `size` is 1
    FIELDS(CharacterStat, maxHPInit, atkInit, sizeInit)

    FloatStat size = 1; // multiplies sizeInit; a wave's event sets it
    void Destroy() override { size.SetBaseValue(1, true); }
};

class EnemyBase : public CharacterBase {
public:
    EnemyType type = EnemyType::Normal;
    AreaType spawnBorderType = AreaType::RandomTop;
    float spawnBorderOffset = 1; // how far outside the field the enemy appears
    bool enableDropChip = true;  // false: the enemy drops no pickups when it dies
    int score = 100;
    FIELDS(CharacterBase, type, spawnBorderType, spawnBorderOffset, enableDropChip, score)

    Ref<EnemyStat> enemyStat;
    Ref<EnemyMove> enemyMove;

    bool canDropChip = false;   // the enemy drops coins when it dies; Initialize sets this to false
    Event<EnemyBase&> onRemove; // raised when the enemy has died or flown away, but not at the end of the run

    virtual void ChangedStatWithMultipler(float multipler);
    void SetInfo(int hp, int atk); // a boss's minions use this instead of ChangedStatWithMultipler
    // Applies a wave's event: factors for attack and hit points, and the new size.
    virtual void ChangeStatWithEventValue(float atkPercent, float hpPercent, float size);
    void UpdateSize();

    virtual void Spawn(); // puts the enemy on the border; the first state calls this
    void LookTarget(bool reverse = false);
    int GetDropPoint() const;
    void LeaveLoot(); // drops the pickups of a dead enemy

    void OnCreate() override;
    void OnStart() override;
    void Initialize() override;
    void Die() override;
    void RemoveMe() override;
    virtual void DispatchOnDie();
    int GetScore() const override { return score; }

protected:
    virtual void Explode() { ExplodeAt(transform.Position()); }
    const StateGraph& States() const override; // the states that the enemy's attack component returns
};
