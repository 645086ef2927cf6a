#pragma once
// T01, asteroids: a handful of pieces that cross the field together. The first one to touch something does it with
// full force; each touch halves what the untouched ones do.
#include "enemies/traps/trap_base.h"

class T01Base;

// A piece. It is the cluster's child and flies along.
class T01PartBase : public ObjectBase {
public:
    Need<Sprite> mySpriteRenderer;
    std::vector<Picture> sprites; // each piece draws one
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
    float randomRadius = 2; // the cluster's radius
    int numberPreload = 12; // copies of each kind of piece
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
