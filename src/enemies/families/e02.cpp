/*
 * Repeats a cycle of waiting, flying in, aiming and rushing until the enemy dies. One countdown
 * times both the wait and the aiming, and CanAttack ends either state when it runs out. A push
 * sets isKnockbackCompleted, which sends the enemy from a flight or a rush to aiming.
 */
#include "enemies/families/e02.h"
#include "enemies/enemy_effect.h"

COMPONENT(E02Attack);
COMPONENT(E02Move);

struct E02States : StateGraph {
    E02States() {
        Any().To("Dead", &EnemyBase::IsDie);
        In("Idle")
            .Start(&EnemyBase::Spawn, &E02Attack::StartWaiting)
            .Update(&EnemyMove::LookDown)
            .To("MoveAppear", &E02Attack::CanAttack);
        // A push drops the callback that sets isEndMove, so the knockback needs its own way out.
        In("MoveAppear")
            .Start(&EnemyMove::StartMoveAppear)
            .To("Attack", &EnemyMove::isEndMove)
            .To("Attack", &E02Move::isKnockbackCompleted);
        In("Attack")
            .Start(&E02Attack::StartAimTarget, &EnemyMove::StartMoveIdle)
            .Update(&E02Attack::AimTarget)
            .To("Move", &E02Attack::CanAttack);
        In("Move")
            .Start(&E02Move::MoveAttack)
            .End(&E02Move::EndRush)
            .To("Idle", &EnemyMove::HasOutBorder)
            .To("Attack", &E02Move::isKnockbackCompleted);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& E02Attack::States() const { return StatesOf<E02States>(); }

void E02Attack::StartWaiting() {
    countdowner_.StartCountdown(1);
    Get<E02Move>()->moveTrail->Clear(); // otherwise a trail would cross the field from where the rush ended
}

void E02Attack::StartAimTarget() {
    countdowner_.StartCountdown(aimTime);
    Get<EnemyEffect>()->Charge(aimTime);
}
void E02Attack::AimTarget() { Owner<EnemyBase>().LookTarget(true); }

void E02Move::MoveAttack() {
    StartRush();
    // A push while aiming leaves this true, and the rush would then end at once.
    isKnockbackCompleted = false;
    Vec2 front = -transform.Up();
    // At the default speed, 10 units take 0.5 seconds, and the loops add further steps in the same
    // direction.
    curMoveTween = Tween::Position(transform, transform.Position() + front * 10, attackMoveSpeed)
                       .SpeedBased()
                       .Ease(Ease::Linear)
                       .Loops(-1, Tween::Incremental);
}

void E02Move::GetPushed(Vec2 from) {
    ThrowBack(from, {this, [this] { isKnockbackCompleted = true; }});
}
