#pragma once
#include "enemies/enemy_attack.h"
#include "enemies/enemy_move.h"
#include "foundation/random_helper.h"

// E01, the drifter: crosses the field on a straight line and never attacks. A large drifter breaks into
// smaller ones when it is shot.
class E01Attack : public EnemyAttack {
public:
    Template<EnemyBase> enemySpawnAfterDead; // the smaller drifter; if empty, the drifter doesn't break
    int numberEnemySpawn = 0;
    bool isForceSpawn = false; // true: the drifter starts where the larger one died; false: at the border
    FIELDS(EnemyAttack, enemySpawnAfterDead, numberEnemySpawn, isForceSpawn)

    const StateGraph& States() const override;
    void Spawn();
    void SpawnEnemy();
    void ChooseEnemyDropChip(); // when the drifter flies away, another enemy gets its coins

    void PreloadIngame() override;
};

class E01Move : public EnemyMove {
public:
    FIELDS(EnemyMove)
    void StartMoveAppear() override;

protected:
    void GetPushed(Vec2 from) override;

private:
    CallRef rest_; // lets the drifter fly on after a push
};

// Gives a drifter a random picture that spins. No drifter uses it yet.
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
