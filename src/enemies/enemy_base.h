#pragma once
// The root of everything hostile that has hit points: regular enemies, minions, minibosses and bosses. It
// enters at the border, grows with the run's difficulty, and leaves what its rank is worth.
//
// Whoever spawns one scales it and then calls Initialize:
//
//     if (Ref<EnemyBase> enemy = loader->SpawnEnemy<EnemyBase>(original, {})) {
//         enemy->ChangedStatWithMultipler(difficulty);
//         enemy->Initialize();
//     }
#include "combat/character_base.h"
#include "combat/play_field.h"

class EnemyMove;

enum class EnemyType { Normal, Elite, Champion, Boss, Miniboss }; // its rank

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
    float spawnBorderOffset = 1; // outside the field
    bool enableDropChip = true;  // its death may drop pickups
    int score = 100;
    FIELDS(CharacterBase, type, spawnBorderType, spawnBorderOffset, enableDropChip, score)

    Ref<EnemyStat> enemyStat;
    Ref<EnemyMove> enemyMove;

    bool canDropChip = false;   // it carries coins; to be set after Initialize
    Event<EnemyBase&> onRemove; // it died or flew off; not when the run's end clears the field

    virtual void ChangedStatWithMultipler(float multipler);
    void SetInfo(int hp, int atk); // in place of the difficulty, for what a boss sends out
    // A wave's event: factors for attack and hit points, and its new size.
    virtual void ChangeStatWithEventValue(float atkPercent, float hpPercent, float size);
    void UpdateSize();

    virtual void Spawn(); // puts it on the border; the first state calls this
    void LookTarget(bool reverse = false);
    int GetDropPoint() const;
    void LeaveLoot(); // at its death

    void OnCreate() override;
    void OnStart() override;
    void Initialize() override;
    void Die() override;
    void RemoveMe() override;
    virtual void DispatchOnDie();
    int GetScore() const override { return score; }

protected:
    virtual void Explode() { ExplodeAt(transform.Position()); }
    const StateGraph& States() const override; // the attack component has the table
};
