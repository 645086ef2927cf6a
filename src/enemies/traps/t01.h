#pragma once
// T01, asteroids: several pieces that cross the field together. The first piece that hits deals the full
// damage, the second piece half of it, the third piece a quarter.
#include "enemies/traps/trap_base.h"

class T01Base;

// One asteroid. It is a child of the trap and flies with it.
class T01PartBase : public ObjectBase {
public:
    Need<Sprite> mySpriteRenderer;
    std::vector<Picture> sprites; // each piece shows a random one
    float deltaEffect = 1.5f;     // seconds between two flashes
    FIELDS(ObjectBase, mySpriteRenderer, sprites, deltaEffect)

    int atk = 0;
    Ref<T01Base> myParent;

    void Initialize() override;
    void OnFrame() override;
    void OnEnter(Collider& other) override;

private:
    HitInfor hit_;
};

class T01Base : public TrapBase {
public:
    struct T01PartRandomSize {
        Need<T01PartBase> partTemplate;
        int percent = 0;
        RECORD(partTemplate, percent)
        int GetPercent() const { return percent; }
    };
    std::vector<T01PartRandomSize> randomSizes;
    int numberPart = 6;
    float randomRadius = 2; // the pieces start in a circle of this radius
    int numberPreload = 12; // copies of each kind of piece in the pool before the run
    bool sparesEnemies = false;
    FIELDS(TrapBase, randomSizes, numberPart, randomRadius, numberPreload, sparesEnemies)

    void SpawnParts();
    void ReloadChildDamage(T01PartBase& touched);

    void Check() const override;
    void PreloadIngame() override;
    void Destroy() override;

protected:
    const StateGraph& States() const override;

private:
    std::vector<Ref<T01PartBase>> parts_, partTriggered_;
};
