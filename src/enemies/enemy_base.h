#pragma once
// The root component of everything hostile that has hit points: regular enemies, minions, minibosses and
// bosses. An enemy enters at the border. Its attack and hit points grow with the run's difficulty, its loot
// with its rank.
//
// Code that spawns an enemy first scales it and then calls Initialize:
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
    int maxHPInit = 400, atkInit = 100; // before the run's difficulty
    float sizeInit = 1;                 // the scale of its rank
    FIELDS(CharacterStat, maxHPInit, atkInit, sizeInit)

    FloatStat size = 1; // multiplies sizeInit; a wave's event sets it
    void Destroy() override { size.SetBaseValue(1, true); }
};

class EnemyBase : public CharacterBase {
public:
    EnemyType type = EnemyType::Normal;
    AreaType spawnBorderType = AreaType::RandomTop;
    float spawnBorderOffset = 1; // how far outside the field it appears
    bool enableDropChip = true;  // its death may drop pickups
    int score = 100;
    FIELDS(CharacterBase, type, spawnBorderType, spawnBorderOffset, enableDropChip, score)

    Ref<EnemyStat> enemyStat;
    Ref<EnemyMove> enemyMove;

    bool canDropChip = false;   // its death drops coins; set it after Initialize, which resets it
    Event<EnemyBase&> onRemove; // it died or flew off; not raised when the run's end clears the field

    virtual void ChangedStatWithMultipler(float multipler);
    void SetInfo(int hp, int atk); // for a boss's minions, in place of ChangedStatWithMultipler
    // Applies a wave's event: factors for attack and hit points, and the new size.
    virtual void ChangeStatWithEventValue(float atkPercent, float hpPercent, float size);
    void UpdateSize();

    virtual void Spawn(); // puts it on the border; the first state calls this
    void LookTarget(bool reverse = false);
    int GetDropPoint() const;
    void LeaveLoot(); // drops its pickups when it dies

    void OnCreate() override;
    void OnStart() override;
    void Initialize() override;
    void Die() override;
    void RemoveMe() override;
    virtual void DispatchOnDie();
    int GetScore() const override { return score; }

protected:
    virtual void Explode() { ExplodeAt(transform.Position()); }
    const StateGraph& States() const override; // the table of its attack component
};
