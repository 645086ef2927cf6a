/*
 * Ties the guardian's move, attack and rest together. After Appear, the states Idle, Attack and
 * Move repeat until IsDie leads to Dead. The states pass on through shared values: isEndMove ends
 * a flight, the idle countdown ends a rest, and isAttacking ends an attack.
 */
#pragma once
// The states of a guardian: it flies in, rests, attacks, flies to another place, and rests.
#include "enemies/guardians/guardian_base.h"
#include "enemies/guardians/guardian_move.h"
#include "enemies/guardians/skill_attack.h"

struct GuardianStates : StateGraph {
    static void LookAtShip(EnemyBase& guardian) { guardian.LookTarget(true); }

    GuardianStates() {
        In("Start").Start(&EnemyBase::Spawn).To("Appear", &EnemyMove::CanMoveAppear);
        In("Appear")
            .Start(&EnemyMove::StartMoveAppear)
            .Update(&EnemyMove::MoveDirect)
            .End(&GuardianBase::StartIdleAfterAppear)
            .To("Idle", &EnemyMove::isEndMove);
        // Has no Start of its own. The End of Appear or Move has already started the countdown,
        // each with its own length.
        In("Idle")
            .Update(LookAtShip, &GuardianBase::CountdownIdle)
            .End(&GuardianBase::EndIdle)
            .To("Attack", &GuardianBase::IsEndIdle);
        // ChooseAttack must come first: without a current skill, Attacking ends the attack at
        // once.
        In("Attack")
            .Start(&SkillAttack::ChooseAttack, &EnemyAttack::Attack)
            .To("Move", Not(&EnemyAttack::isAttacking));
        In("Move")
            .Start(&GuardianMove::StartMoveAfterAttack)
            .Update(LookAtShip, &EnemyMove::MoveDirect)
            .End(&GuardianBase::StartIdleAfterAttack)
            .To("Idle", &EnemyMove::isEndMove);
        Any().To("Dead", &EnemyBase::IsDie);
        In("Dead").Start(&EnemyBase::Die);
    }
};
