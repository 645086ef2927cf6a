/*
 * Holds what enemy attacks share: the start of an attack, the place to aim at, the warning light
 * and recoil, and the damage of a bullet.
 */
#include "enemies/enemy_attack.h"
#include "combat/ship/ship_base.h"
#include "enemies/enemy_effect.h"
#include "enemies/enemy_states.h"

COMPONENT(EnemyAttack);

const StateGraph& EnemyAttack::States() const { return StatesOf<EnemyStates>(); }

// The flag must be set first: the default Attacking calls EndAttack at once, and in the other
// order isAttacking would stay true and CanAttack false.
void EnemyAttack::Attack() {
    StartAttack();
    Attacking();
}

Ref<Transform> EnemyAttack::Target() const {
    Ref<ShipBase> ship = GameLoader::Instance()->ship;
    return ship ? &ship->transform : nullptr;
}

Vec2 EnemyAttack::TargetPlace() const {
    Ref<Transform> target = Target();
    return target ? target->Position() : transform.Position() + kDown * 10;
}

Routine EnemyAttack::Charge(float seconds) {
    Get<EnemyEffect>()->Charge(seconds);
    co_await Seconds(seconds);
}

void EnemyAttack::Recoil() { Get<EnemyEffect>()->Recoil(); }

void EnemyAttack::ChangingBullet(BulletBase& bullet) const {
    bullet.SetHitInfor(objectBase->objectStat->atk.Value(), nullptr, objectBase);
}
