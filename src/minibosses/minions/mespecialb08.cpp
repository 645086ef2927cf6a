/*
 * Waits in Idle until StartMoveTarget stores a target and sets the flag that lets the states go
 * on, then flies there and dies on arrival. Being shot leads to the same death from any state. The
 * ring of bullets is part of dying, not of an attack state.
 */
#include "minibosses/minions/mespecialb08.h"
#include "combat/game_loader.h"
#include "enemies/skills/shapes.h"

COMPONENT(MESpecialB08Base);

struct MESpecialB08States : StateGraph {
    MESpecialB08States() {
        In("Idle").Start(&EnemyBase::Spawn).To("Move", &MESpecialB08Base::isMoveToTarget);
        In("Move").Start(&BossMinionMove::StartTargetPosition).To("Dead", &EnemyMove::isEndMove);
        Any().To("Dead", &EnemyBase::IsDie);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& MESpecialB08Base::States() const { return StatesOf<MESpecialB08States>(); }

void MESpecialB08Base::PreloadIngame() {
    BossMinion::PreloadIngame();
    bullet->PreloadIngame();
    RegisterPool(bullet, numberPreload);
}

void MESpecialB08Base::Spawn() {
    // A flag left over from the last flight would send it from Idle to Move at once, towards an
    // old target.
    isMoveToTarget = false;
    flashAnimation.ResetState();
    BossMinion::Spawn();
}

void MESpecialB08Base::StartMoveTarget(Vec2 target) {
    BossMinionMove& move = *Get<BossMinionMove>();
    move.targetPosition = target;
    // The time follows from the distance: 18 units at a moveSpeed of 9 take 2 seconds, and the
    // flash below starts after 1.3 of them.
    move.moveTime = Distance(transform.Position(), target) / moveSpeed;
    isMoveToTarget = true;
    After(0.65f * move.moveTime, {this, [this] { flashAnimation.Play(); }});
}

// It leaves nothing but its bullets. Outside of the field nothing would ever end those.
void MESpecialB08Base::Die() {
    GameLoader& loader = *GameLoader::Instance();
    if (!BorderHelper::IsOutBound(transform.Position(), 0))
        Burst(loader);
    ExplodeAt(transform.Position());
    EndBossAttack();
    // Comes last, because the burst, the explosion and the report to the boss still use this
    // object.
    loader.DespawnEnemy(*this, true);
}

void MESpecialB08Base::Burst(GameLoader& loader) {
    for (Vec2 way : Ring(transform.Up(), numberBullet))
        if (Ref<FrontBullet> shot = loader.SpawnBullet<FrontBullet>(bullet, transform.Position())) {
            Get<EnemyAttack>()->ChangingBullet(*shot);
            shot->Shoot(speedBullet, way, accelerBullet);
        }
}
