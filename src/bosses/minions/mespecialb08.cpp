#include "bosses/minions/mespecialb08.h"
#include "combat/game_loader.h"
#include "enemies/skills/shapes.h"

COMPONENT(MESpecialB08Base);

struct MESpecialB08States : StateGraph {
    MESpecialB08States() {
        In("Idle").Start(&EnemyBase::Spawn).To("Move", &MESpecialB08Base::isMoveToTarget);
        In("Move").To("Attack", &EnemyMove::isEndMove);
        // A minion that reaches its target place fires two rings of bullets: one here, and one in Die. A
        // minion that is shot down on the way fires only the one in Die.
        In("Attack").Start(&MESpecialB08Base::FireRing, &EnemyBase::Die);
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
    isMoveToTarget = isDie = false;
    flashAnimation.ResetState();
    BossMinion::Spawn();
}

void MESpecialB08Base::StartMoveTarget(Vec2 target) {
    isMoveToTarget = true;
    isPlayed_ = false;
    BossMinionMove& move = *Get<BossMinionMove>();
    move.targetPosition = target;
    move.FlyToTarget(moveSpeed).SpeedBased().OnUpdate(this, [this](float elapsed) {
        if (elapsed <= 0.65f || isPlayed_)
            return;
        isPlayed_ = true;
        flashAnimation.Play();
    });
}

// Unlike other enemies, it gives no score and no drops, and doesn't count as a kill.
void MESpecialB08Base::Die() {
    FireRing();
    ExplodeAt(transform.Position());
    ForceDie();
    EndBossAttack();
}

void MESpecialB08Base::ForceDie() {
    isDie = true;
    isMoveToTarget = false;
    Destroy();
    object.SetActive(false);
}

void MESpecialB08Base::FireRing() {
    if (BorderHelper::IsOutBound(transform.Position(), 0))
        return; // fires nothing outside the field, because the bullets would never be removed
    for (Vec2 way : Ring(transform.Up(), numberBullet))
        if (auto shot = GameLoader::Instance()->SpawnBullet<FrontBullet>(bullet, transform.Position())) {
            Get<EnemyAttack>()->ChangingBullet(*shot);
            shot->Shoot(speedBullet, way, accelerBullet);
        }
}
