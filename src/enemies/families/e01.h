#pragma once
#include "enemies/enemy_attack.h"
#include "enemies/enemy_move.h"
#include "foundation/random_helper.h"

// E01, the drifter: crosses the field on a straight line and leaves it. It never attacks, but breaks into
// smaller drifters when it is shot.
class E01Attack : public EnemyAttack {
public:
    Template<EnemyBase> enemySpawnAfterDead; // the smaller drifter; optional
    int numberEnemySpawn = 0;
    bool isForceSpawn = false; // it starts where its parent died, not at the border
    FIELDS(EnemyAttack, enemySpawnAfterDead, numberEnemySpawn, isForceSpawn)

    const StateGraph& States() const override;
    void Spawn();
    void SpawnEnemy();
    void ChooseEnemyDropChip(); // a drifter that flies off passes its coins on to another enemy

    void PreloadIngame() override;
};

class E01Move : public EnemyMove {
public:
    FIELDS(EnemyMove)
    void StartMoveAppear() override;

protected:
    void GetPushed(Vec2 from) override;

private:
    CallRef rest_; // the pending call that ends its rest after a push
};

// An optional look for a drifter: a random picture, which spins at a random speed. No drifter has it yet.
class E01Skin : public Component {
public:
    std::vector<Ref<Sprite>> mySRs;
    std::vector<Picture> sprites;
    RangeFloatValue rotateSpeedRange; // degrees a second
    Need<Transform> rotateContainer;
    FIELDS(Component, mySRs, sprites, rotateSpeedRange, rotateContainer)

    void Initalize() { SetSkin(RandomHelper::RandomInCollection(sprites)); }
    void SetSkin(const Picture& sprite);
    const Picture& GetSkin() const { return mySRs.at(0)->picture; }

    void StartRotateSelf() { currentRotateSpeed_ = rotateSpeedRange.GetRandomValue(); }
    void RotateSelf() { Rotate(currentRotateSpeed_ * Clock::delta); }
    void Rotate(float angle);

private:
    float currentRotateSpeed_ = 0;
};
