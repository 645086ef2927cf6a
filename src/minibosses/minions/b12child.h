#pragma once
// The B12 child: a small moon that drifts round the dark one, or a splinter of it that is thrown. Both hurt by touch only.
#include "enemies/enemy_attack.h"
#include "enemies/enemy_hitbox.h"
#include "enemies/enemy_move.h"

// Of one that drifts. Its horns follow the ship.
class B12ChildAttack : public EnemyAttack {
public:
    FIELDS(EnemyAttack)
    void Attacking() override {} // it stays where it is
    void AimTarget() override { Owner<EnemyBase>().LookTarget(true); }
};

// Of a splinter. The ship can ram it out of its way.
class B12ChildMove : public EnemyMove {
public:
    FIELDS(EnemyMove)
    void StartMove(Vec2 target, float timeMove, Action<> onComplete = {});
    void Knockback(Vec2 from) override { ThrowBack(from, {}); }
};

// Shots break on it.
class B12ChildHitbox : public RadiusHitbox, public IHitbox {
public:
    FIELDS(RadiusHitbox)
    void TakeHit(const HitInfor&, Vec2, HitType) override {}
};
