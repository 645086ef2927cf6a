/*
 * Alternates between drifting for aimTime and rushing on a curve to where the target was when the
 * rush began. The rush sets a fast spin, its end restores the slow one, and Updating applies the
 * current speed to objectRoatate.
 */
#include "enemies/families/e04.h"
#include "enemies/enemy_effect.h"

COMPONENT(E04Attack);
COMPONENT(E04Move);

struct E04States : StateGraph {
    E04States() {
        Any().To("Dead", &EnemyBase::IsDie);
        In("Start").Start(&EnemyBase::Spawn).To("MoveAppear", &EnemyMove::CanMoveAppear);
        In("MoveAppear").Start(&EnemyMove::StartMoveAppear).To("Idle", &EnemyMove::isEndMove);
        In("Idle")
            .Start(&E04Attack::StartAimTarget, &EnemyMove::StartMoveIdle)
            .To("Move", &E04Attack::CanAttack);
        In("Move")
            .Start(&E04Move::MoveAttack)
            .End(&E04Move::EndRush, &E04Move::StartRotateNormal)
            .To("Idle", &EnemyMove::isEndMove);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& E04Attack::States() const { return StatesOf<E04States>(); }

void E04Attack::StartAimTarget() {
    aimCountdowner_.StartCountdown(aimTime);
    Get<EnemyEffect>()->Charge(aimTime);
}

void E04Move::MoveAttack() {
    StartRush();
    Get<EnemyEffect>()->Stretch(false); // a stretched body that spins would wobble like an egg
    currentRotateSpeed_ = rotateSpeedAttack;
    Vec2 target = Get<EnemyAttack>()->TargetPlace();
    // Without SpeedBased, the second argument is a time: 10 units at the default speed of 5 take 2
    // seconds. The bend's extra length isn't counted, so a curved rush is a little faster.
    curMoveTween = Bend(target, Distance(transform.Position(), target) / appearMoveSpeed,
                        appearRandomPointMovePathValue.GetRandomValue(), {})
                       .By(attackCurveMove)
                       .OnComplete(this, &EnemyMove::EndMove);
    FaceAlongFlight();
}

void E04Move::Updating() {
    objectRoatate->SetLocalRotation(objectRoatate->LocalRotation() + currentRotateSpeed_ * Clock::delta);
}
