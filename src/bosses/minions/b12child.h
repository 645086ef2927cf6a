#pragma once
// The B12 child hurts by touch only. It is a small moon that drifts round the dark one, an enemy like any other. Or it
// is a dart or meteor that the boss throws: those have only the move and the hitbox, and are never initialised.
#include "enemies/enemy_attack.h"
#include "enemies/enemy_hitbox.h"
#include "enemies/enemy_move.h"

class B12ChildBase : public EnemyBase {
public:
    FIELDS(EnemyBase)
    void ChangeStatWithEventValue(float atkPercent, float hpPercent, float size) override;

protected:
    const StateGraph& States() const override;
};

// A moon's horns follow the ship.
class B12ChildAttack : public EnemyAttack {
public:
    FIELDS(EnemyAttack)
    void Attacking() override {} // an attack without an end keeps it where it is
    void AimTarget() override { Owner<EnemyBase>().LookTarget(true); }
};

class B12ChildMove : public EnemyMove {
public:
    Ref<Trail> moveTrail; // may be missing
    FIELDS(EnemyMove, moveTrail)

    void StartMove(Vec2 target, float timeMove, Action<> onComplete = {});
    void SetSizeTrail(float sizePercent); // of the template's width

protected:
    // The flight that this cuts short never completes.
    void GetPushed(Vec2 from) override { ThrowBack(from, {}); }

private:
    float sizeTrail_ = -1; // the template's width, once it is known
};

// The ship's shots break on a dart or meteor.
class B12ChildHitbox : public RadiusHitbox, public IHitbox {
public:
    FIELDS(RadiusHitbox)
    void TakeHit(const HitInfor&, Vec2, HitType) override {}
};
