#pragma once
#include "bosses/minions/boss_minion.h"
#include "combat/bullets/front_bullet.h"

// MESpecialB08 circles round B08 until she launches it. Then it flies to the place where the ship was, and
// bursts into a ring of bullets. It also bursts when it is shot down. After its death it is hidden until B08
// revives it.
class MESpecialB08Base : public BossMinion {
public:
    Need<FrontBullet> bullet;
    int numberBullet = 8, numberPreload = 24;
    float speedBullet = 6, accelerBullet = 0;
    float moveSpeed = 9;
    TweenAnimation flashAnimation; // plays shortly before it arrives
    FIELDS(BossMinion, bullet, numberBullet, numberPreload, speedBullet, accelerBullet, moveSpeed,
           flashAnimation)

    bool isMoveToTarget = false; // the minion flies at the ship
    bool isDie = false;          // hidden until the next Initialize
    void StartMoveTarget(Vec2 target);
    void FireRing();
    void ForceDie(); // only hides it: no bullets, no explosion, no onEndBossAttack

    void PreloadIngame() override;
    void Spawn() override;
    void Die() override;
    bool IsPlaced() const override { return !isMoveToTarget; }

protected:
    const StateGraph& States() const override;

private:
    bool isPlayed_ = false; // flashAnimation has played in this flight
};
