#pragma once
// Mines that a boss throws over the field. Each goes off when its fuse has burnt down, or on whoever touches it.
// Those that are left when the skill stops go without a blast.
#include "bosses/boss_attack.h"
#include "combat/bullets/auto_explosion_bullet.h"
#include "enemies/skills/sent_out.h"

struct BossMines {
    int boomCount = 6;          // of each kind
    float damagePercent = 1;    // by touch; only its whole part counts
    float bulletSpeed = 1.2f;   // seconds of flight
    float explosionTime = 2.4f; // seconds from the throw
    float blastRadius = 3, damageExplosionPercent = 1;
    RECORD(boomCount, damagePercent, bulletSpeed, explosionTime, blastRadius, damageExplosionPercent)
};

class BossMine : public AutoExplosionBullet {
public:
    Need<Object> reach; // shows how far its blast will hurt, once it has landed
    FIELDS(AutoExplosionBullet, reach)

    void Throw(Vec2 place, const BossMines& row);
};

class BossMineSkill : public BossSkill<ChargedSkill, BossMines> {
public:
    struct MineKind {
        Need<BossMine> bulletPrefab;
        Need<Explosioner> explosioner;
        Area rangeSpawnBullet;   // where they land
        TweenAnimation shotMove; // of the part that throws them
        RECORD(bulletPrefab, explosioner, rangeSpawnBullet, shotMove)
    };
    std::vector<MineKind> kinds; // one of each leaves at every throw
    float timePerShot = 1, scaleBoom = 2;
    float distancePerBullet = 1; // between two landing places, of whichever kind
    int numberPreloadBullet = 12, numberPreloadExplosioner = 4;
    FIELDS(BossSkill, kinds, timePerShot, scaleBoom, distancePerBullet, numberPreloadBullet,
           numberPreloadExplosioner)

    void PreloadIngame() override;
    void Updating() override { LookAtShip(); }
    void StopAttack() override;

private:
    Routine Steps() override;
    void ShootBullet(MineKind& kind, Vec2 place);
    void OnBulletExplosion(const MineKind& kind, Vec2 place) const;

    SentOut<BossMine> thrown_;
};
