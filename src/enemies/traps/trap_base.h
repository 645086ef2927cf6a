#pragma once
// A trap hurts the ship and can't be shot down. It leaves the field by itself. Code that spawns a trap calls
// ChangedStatWithMultipler before Initialize, because Initialize copies the trap's attack to its pieces.
#include "enemies/enemy_base.h"

class TrapStat : public ObjectStat {
public:
    int atkInit = 100; // before the run's difficulty multiplies it
    FIELDS(ObjectStat, atkInit)
};

class TrapBase : public ObjectBase {
public:
    AreaType spawnBorderType = AreaType::RandomTop;
    float spawnBorderOffset = 1; // how far outside the field it appears
    EnemyType type = EnemyType::Normal;
    FIELDS(ObjectBase, spawnBorderType, spawnBorderOffset, type)

    Event<TrapBase&> onRemove; // the trap left by itself; not raised when the run's end clears the field

    void ChangedStatWithMultipler(float multipler);
    void ChangeStatTutorial(float multiScale) { transform.SetLocalScale(multiScale); }

    virtual void Spawn(); // places it at the border
    virtual void Despawn();
};
