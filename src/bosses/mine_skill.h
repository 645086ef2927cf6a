#pragma once
// A boss throws mines over the field. A mine explodes after explosionTime, or when it touches the ship, a
// turret, a drone or a shield. When the skill stops, the mines that are left disappear without an explosion.
#include "bosses/boss_attack.h"
#include "combat/bullets/auto_explosion_bullet.h"
#include "enemies/skills/sent_out.h"

struct BossMines {
    int boomCount = 6;        // mines of each kind
    float damagePercent = 1;  // damage of a touch, as a factor on the boss's attack; 1.5 is rounded down to 1
    float bulletSpeed = 1.2f; // despite its name, the seconds that a mine flies
    float explosionTime = 2.4f; // seconds from the throw to the explosion
    float blastRadius = 3, damageExplosionPercent = 1;
    RECORD(boomCount, damagePercent, bulletSpeed, explosionTime, blastRadius, damageExplosionPercent)
};

class BossMine : public AutoExplosionBullet {
public:
    Need<Object> reach; // after the landing, shows how far the explosion will reach
    FIELDS(AutoExplosionBullet, reach)

    void Throw(Vec2 place, const BossMines& row);
};

class BossMineSkill : public BossSkill<ChargedSkill, BossMines> {
public:
    struct MineKind {
        Need<BossMine> bulletPrefab;
        Need<Explosioner> explosioner;
        Area rangeSpawnBullet;   // where the mines land
        TweenAnimation shotMove; // moves the part that throws the mines
        RECORD(bulletPrefab, explosioner, rangeSpawnBullet, shotMove)
    };
    std::vector<MineKind> kinds; // each throw sends one mine of each kind
    float timePerShot = 1, scaleBoom = 2;
    float distancePerBullet = 1; // the least distance between any two mines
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
