/*
 * Runs two minions as a pair. Adopt links them both ways and marks one as the big brother; both
 * enter Attack, but only the marked one runs Lightning and draws the lines. Die passes death on to
 * the partner, and Destroy cuts the link, which also ends the loops in Lightning.
 */
#include "bosses/minions/me03b10.h"

COMPONENT(ME03B10Base);
COMPONENT(ME03B10Move);

struct ME03B10States : StateGraph {
    ME03B10States() {
        // Passes at the first check, so movePoint must be set before Move begins.
        In("Start").To("Move", [](ME03B10Base&) { return true; });
        In("Move").Start(&ME03B10Move::StartMovePoint).To("Idle", &EnemyMove::isEndMove);
        In("Idle").To("Attack", &ME03B10Base::CanAttack);
        In("Attack").Start(&ME03B10Base::Attack);
        Any().To("Dead", &EnemyBase::IsDie);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& ME03B10Base::States() const { return StatesOf<ME03B10States>(); }

void ME03B10Move::StartMovePoint() {
    Vec2 way[] = {movePoint};
    curMoveTween.Kill();
    curMoveTween = Tween::Along(transform, way, moveSpeed, {.orient = true})
                       .SpeedBased()
                       .By(curveMove)
                       .OnComplete(this, &EnemyMove::EndMoveAppear);
}

void ME03B10Base::Initialize() {
    lightningLine->SetActive(false);
    warningLine->SetEnabled(false);
    // A reused copy may still carry both flags. Because the mark is cleared here, Adopt has to
    // come after Initialize.
    enemyMove->isEndMove = isBigBrother_ = false;
    EnemyBase::Initialize();
}

void ME03B10Base::Adopt(ME03B10Base& younger) {
    isBigBrother_ = true;
    myBrother_ = &younger;
    younger.myBrother_ = this;
}

// Its own arrival was checked on the way to Idle, so only the partner's is left. A minion without
// a partner stays in Idle.
bool ME03B10Base::CanAttack() const { return myBrother_ && myBrother_->enemyMove->isEndMove; }

void ME03B10Base::Attack() {
    if (isBigBrother_)
        StartRoutine(Lightning());
}

Routine ME03B10Base::Lightning() {
    auto here = [this] { return transform.Position(); };
    auto there = [this] { return myBrother_->transform.Position(); };
    warningLine->SetEnabled(true);
    // The link is tested again after each frame's wait, because the partner may be destroyed
    // meanwhile and `there` needs it.
    for (float left = warningTime; left > 0 && myBrother_; left -= Clock::delta) {
        enemyMove->LookTarget(there());
        myBrother_->enemyMove->LookTarget(here());
        warningLine->points.assign({here(), there()});
        co_await NextFrame();
    }
    warningLine->SetEnabled(false);
    lightningLine->hitInfor.SetInfor(enemyStat->atk.Value(), nullptr, this);
    while (myBrother_) {
        lightningLine->SetActive(true);
        lightningLine->UpdatePosition(here(), there());
        co_await NextFrame();
    }
    lightningLine->SetActive(false);
}

void ME03B10Base::Die() {
    // Only empties the partner's hit points. The partner's own graph then leads it to Dead, so the
    // two Die methods don't call each other.
    if (myBrother_)
        myBrother_->characterHealth->SetCurrentHp(0);
    EnemyBase::Die();
}

// Separates the pair, because the pool will use this minion again.
void ME03B10Base::Destroy() {
    const Ref<ME03B10Base> brother = std::exchange(myBrother_, {});
    if (brother)
        brother->myBrother_ = {};
    EnemyBase::Destroy();
}
