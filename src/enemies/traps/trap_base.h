#pragma once
// A trap hurts and can't be shot; it leaves the field by itself. Spawners scale it before Initialize, because its
// pieces copy its attack there.
#include "enemies/enemy_base.h"

class TrapStat : public ObjectStat {
public:
    int atkInit = 100; // before the run's difficulty
    FIELDS(ObjectStat, atkInit)
};

class TrapBase : public ObjectBase {
public:
    AreaType spawnBorderType = AreaType::RandomTop;
    float spawnBorderOffset = 1; // outside the field
    EnemyType type = EnemyType::Normal;
    FIELDS(ObjectBase, spawnBorderType, spawnBorderOffset, type)

    Event<TrapBase&> onRemove; // it left by itself; not when the run's end clears the field

    void ChangedStatWithMultipler(float multipler);
    void ChangeStatTutorial(float multiScale) { transform.SetLocalScale(multiScale); }

    virtual void Spawn(); // to the border
    virtual void Despawn();
};
