#pragma once
#include "combat/bullets/front_bullet.h"
#include "minibosses/minions/boss_minion.h"

// MESpecialB08: circles round B08 until she lets it go, flies to where the ship was, and bursts into a ring of bullets, there
// or wherever it is shot.
class MESpecialB08Base : public BossMinion {
public:
    Template<FrontBullet> bullet;
    int numberBullet = 8, numberPreload = 24;
    float speedBullet = 6, accelerBullet = 0;
    float moveSpeed = 9;
    TweenAnimation flashAnimation; // before it bursts
    FIELDS(BossMinion, bullet, numberBullet, numberPreload, speedBullet, accelerBullet, moveSpeed,
           flashAnimation)

    bool isMoveToTarget = false; // she has let it go
    void StartMoveTarget(Vec2 target);

    void PreloadIngame() override;
    void Spawn() override;
    void Die() override;

protected:
    const StateGraph& States() const override;

private:
    void Burst(class GameLoader& loader);
};
