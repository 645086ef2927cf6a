/*
 * Makes two minions wait in their places for each other, then joins them with a line that hurts.
 * Both enter the attack, but only the big brother runs the routine, which reads both positions
 * anew each frame and stops following when myBrother is emptied.
 */
#include "minibosses/minions/me03b10.h"

COMPONENT(ME03B10Base);

struct ME03B10States : BossMinionStates {
    ME03B10States() {
        In("Move").Stay().To("Idle", &EnemyMove::isEndMove);
        In("Idle").To("Attack", &ME03B10Base::CanAttack);
        In("Attack").Stay().Start(&ME03B10Base::Join);
    }
};
const StateGraph& ME03B10Base::States() const { return StatesOf<ME03B10States>(); }

void ME03B10Base::Initialize() {
    // The last life may have ended while a line was still showing.
    lightningLine->SetActive(false);
    warningLine->SetEnabled(false);
    BossMinion::Initialize();
}

bool ME03B10Base::CanAttack() const { return myBrother && myBrother->enemyMove->isEndMove; }

void ME03B10Base::Join() {
    if (isBigBrother)
        StartRoutine(Lightning());
}

Routine ME03B10Base::Lightning() {
    auto here = [this] { return transform.Position(); };
    auto there = [this] { return myBrother->transform.Position(); };
    warningLine->SetEnabled(true);
    for (float left = warningTime; left > 0 && myBrother; left -= Clock::delta) {
        enemyMove->LookTarget(there());
        myBrother->enemyMove->LookTarget(here());
        warningLine->points.assign({here(), there()});
        co_await NextFrame();
    }
    warningLine->SetEnabled(false);
    lightningLine->hitInfor.SetInfor(enemyStat->atk.Value(), nullptr, this);
    lightningLine->SetActive(true);
    while (myBrother) {
        lightningLine->UpdatePosition(here(), there());
        co_await NextFrame();
    }
}

void ME03B10Base::Updating() {
    if (mother.Going())
        BossMinion::Updating();
    else
        SelfDestruction();
}

void ME03B10Base::Die() {
    // Both links are cleared before the brother's health is set to 0. Its own Die then finds no
    // partner, so the two can't go on killing each other in a loop.
    if (Ref<ME03B10Base> brother = std::exchange(myBrother, {})) {
        brother->myBrother = {};
        brother->characterHealth->SetCurrentHp(0);
    }
    BossMinion::Die();
}
