/*
 * BeamAttack does the aiming; once the beam has burned for 0.5 seconds, AimTarget turns the enemy
 * after the ship.
 */
#include "enemies/families/e09.h"
#include "enemies/enemy_move.h"

COMPONENT(E09Attack);

void E09Attack::AimTarget() {
    if (phase == Aims) {
        held_ = 0;
        BeamAttack::AimTarget();
    } else if (phase == Burns && (held_ += Clock::delta) > 0.5f) {
        Owner<EnemyBase>().enemyMove->LookTarget(TargetPlace(), aimRotateSpeed, true);
    }
}
