#pragma once
// The states of a boss. A family with other states derives from this table and changes only some of them.
#include "bosses/boss_attack.h"
#include "bosses/boss_hitbox.h"
#include "bosses/boss_move.h"
#include "enemies/guardians/guardian_states.h"

struct BossStates : GuardianStates {
    BossStates() {
        In("Idle").Stay().To("PreRage", &BossBase::isInRageStatus).To("Attack", &GuardianBase::IsEndIdle);
        In("Attack").To("PreRage", &BossBase::isInRageStatus);
        In("Move").To("PreRage", &BossBase::isInRageStatus);
        In("PreRage").Start(&BossBase::StartRage).To("Rage", Not(&BossBase::isInEffectRage));
        In("Rage")
            .Start(&BossAttack::StartRage, &EnemyAttack::Attack)
            .End(&BossBase::EndRage, &BossAttack::EndRage)
            .To("Idle", Not(&EnemyAttack::isAttacking));
    }
};

// For bosses that fly to a random place before their rage attack.
struct RageFlightStates : BossStates {
    RageFlightStates() {
        In("PreRage").Stay().To("StartRage", Not(&BossBase::isInEffectRage));
        In("StartRage")
            .Start(&RageFlight::StartLookUp)
            .Update(&RageFlight::LookingUp)
            .To("MoveRage", &RageFlight::CanMoveRage);
        In("MoveRage").Start(&RageFlight::StartMoveRage).To("Rage", &EnemyMove::isEndMove);
        In("Rage").Stay().To("Move", Not(&EnemyAttack::isAttacking));
    }
};
