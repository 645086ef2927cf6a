#pragma once
// The life of a regular enemy: it flies in to some place, attacks there while it drifts, and flies on to the
// next place. A family that behaves differently derives from this table and replaces some of its entries.
#include "enemies/enemy_attack.h"
#include "enemies/enemy_move.h"

struct EnemyStates : StateGraph {
    EnemyStates() {
        In("Start").Start(&EnemyBase::Spawn).To("Move", &EnemyMove::CanMoveAppear);
        In("Move").Start(&EnemyMove::StartMoveAppear).To("Attack", &EnemyMove::isEndMove);
        In("Attack")
            .Start(&EnemyMove::StartMoveIdle, &EnemyAttack::Attack)
            .Update(&EnemyAttack::AimTarget)
            .End(&EnemyMove::EndMoveIdle)
            .To("Move", Not(&EnemyAttack::isAttacking));
        Any().To("Dead", &EnemyBase::IsDie);
        In("Dead").Start(&EnemyBase::Die);
    }
};

// The states of enemies that don't drift while they attack.
struct StillStates : EnemyStates {
    StillStates() { In("Attack").Start(&EnemyAttack::Attack); }
};
