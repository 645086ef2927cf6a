#pragma once
// Small moons, darts and meteors of B12, the dark moon. All of them hurt by touch only. The small moons drift
// round the boss and are complete enemies. The boss throws the darts and meteors: these have only
// B12ChildMove and B12ChildHitbox, and are never initialised.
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

// Turns a small moon so that the two tips of its crescent point at the ship.
class B12ChildAttack : public EnemyAttack {
public:
    FIELDS(EnemyAttack)
    void Attacking() override {} // the attack never ends, so the moon stays in its Attack state
    void AimTarget() override { Owner<EnemyBase>().LookTarget(true); }
};

class B12ChildMove : public EnemyMove {
public:
    Ref<Trail> moveTrail; // may be missing
    FIELDS(EnemyMove, moveTrail)

    void StartMove(Vec2 target, float timeMove, Action<> onComplete = {});
    void SetSizeTrail(float sizePercent); // sets the trail's width, as a share of its width in the template
    void Shrink(float seconds, Action<> onComplete = {}); // to nothing, with its trail
    // A push throws darts and meteors out of the field, but not the small moons.
    Vec2 InView(Vec2 place) const override { return Get<EnemyBase>() ? EnemyMove::InView(place) : place; }

protected:
    // A push ends the flight, and the `onComplete` of StartMove is never called.
    void GetPushed(Vec2 from) override { ThrowBack(from, {}); }

private:
    void SetSize(float size);
    Tween shrinking_;
    float sizeTrail_ = -1; // the trail's width in the template; -1 until it is read
};

// The ship's shots end at a dart or meteor, but don't hurt it.
class B12ChildHitbox : public RadiusHitbox, public IHitbox {
public:
    FIELDS(RadiusHitbox)
    void TakeHit(const HitInfor&, Vec2, HitType) override {}
};
