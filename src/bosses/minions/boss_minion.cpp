/*
 * Leads a minion from its appearance through flight and attack to its own explosion, with a way to
 * Dead from any state. The states wait for flags: the show animation sets canMove, and the end of
 * the flight sets isEndMove. The boss hears of the end through onEndBossAttack.
 */
#include "bosses/minions/boss_minion.h"

COMPONENT(BossMinion);
COMPONENT(BossMinionMove);
COMPONENT(BossMinionEffect);

BossMinionStates::BossMinionStates() {
    In("Start").Start(&EnemyBase::Spawn).To("Move", &BossMinion::canMove);
    In("Move").Start(&BossMinionMove::StartTargetPosition).To("Attack", &EnemyMove::isEndMove);
    In("Attack")
        .Start(&SkillAttack::ChooseAttack, &EnemyAttack::Attack)
        .To("End", Not(&EnemyAttack::isAttacking));
    // The order matters: SelfDestruction clears the callback, so the boss must be told first.
    In("End").Start(&BossMinion::EndBossAttack, &CharacterBase::SelfDestruction);
    Any().To("Dead", &EnemyBase::IsDie);
    In("Dead").Start(&EnemyBase::Die);
}
const StateGraph& BossMinion::States() const { return StatesOf<BossMinionStates>(); }

void BossMinion::Spawn() {
    canMove = false;
    if (showEffect)
        showEffect->Play();
    showAnima.Play({this, [this] { canMove = true; }});
}

void BossMinion::Hide(Action<> onHidden) {
    if (hideEffect)
        hideEffect->Play();
    hideAnima.Play(std::move(onHidden));
}

// Empties the member before the call, so a later Die can't report the same attack again.
void BossMinion::EndBossAttack() { std::exchange(onEndBossAttack, {})(); }

void BossMinion::Die() {
    EndBossAttack();
    EnemyBase::Die();
}

void BossMinion::SelfDestruction() {
    onEndBossAttack = {};
    ExplodeAt(transform.Position());
    EnemyBase::SelfDestruction();
}

Tween BossMinionMove::FlyToTarget(float seconds) {
    curMoveTween.Kill();
    // Must be reset before the graph looks at it. A value left from an earlier flight would start
    // the attack at once.
    isEndMove = false;
    return curMoveTween = Bend(targetPosition, seconds, moveRandomPointMovePathValue.GetRandomValue())
                              .By(moveCurve)
                              .OnComplete(this, &EnemyMove::EndMoveAppear);
}

void BossMinionEffect::OnLateFrame() {
    Ref<BossMinion> minion = Get<BossMinion>(); // empty for the minions of B10
    const bool flies = minion && minion->canMove && !minion->enemyMove->isEndMove;
    // In flight, the pictures cover a share of the remaining angle in each frame, for example 0.2
    // at 60 frames a second. The cap of 1 prevents overshooting in long frames; outside a flight
    // they snap to the body.
    const float speed = flies ? std::min(12 * Clock::delta, 1.0f) : 1;
    facing_ = LerpAngle(facing_, transform.Rotation(), speed);
    skin->SetRotation(facing_);
}
