#pragma once
// A trap hurts the ship and can't be shot down. Call ChangedStatWithMultipler before Initialize, because
// Initialize copies the trap's attack to its pieces.
#include "enemies/enemy_base.h"

class TrapStat : public ObjectStat {
public:
    int atkInit = 100; // the run's difficulty multiplies it
    FIELDS(ObjectStat, atkInit)
};

class TrapBase : public ObjectBase {
public:
    AreaType spawnBorderType = AreaType::RandomTop;
    float spawnBorderOffset = 1; // how far outside the field the trap appears
    EnemyType type = EnemyType::Normal;
    FIELDS(ObjectBase, spawnBorderType, spawnBorderOffset, type)

    Event<TrapBase&> onRemove; // raised when the trap has crossed the field, but not at the end of the run

    void ChangedStatWithMultipler(float multipler);
    void ChangeStatTutorial(float multiScale) { transform.SetLocalScale(multiScale); }

    virtual void Spawn(); // places the trap at the border
    virtual void Despawn();
};
