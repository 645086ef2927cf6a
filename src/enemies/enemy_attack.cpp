#include "enemies/enemy_attack.h"
#include "combat/ship/ship_base.h"
#include "enemies/enemy_effect.h"

COMPONENT(EnemyAttack);

void EnemyAttack::Attack() {
    StartAttack();
    Attacking();
}

Ref<Transform> EnemyAttack::Target() const {
    Ref<ShipBase> ship = GameLoader::Instance()->ship;
    return ship ? &ship->transform : nullptr;
}

Vec2 EnemyAttack::ToTarget() const {
    Ref<Transform> target = Target();
    return target ? target->Position() - firePoint->Position() : kDown;
}

Routine EnemyAttack::Charge(float seconds) {
    Get<EnemyEffect>()->Charge(seconds);
    co_await Seconds(seconds);
}

void EnemyAttack::Recoil() { Get<EnemyEffect>()->Recoil(); }

void EnemyAttack::ChangingBullet(BulletBase& bullet) {
    const EnemyStat& stat = *Owner<EnemyBase>().enemyStat;
    bullet.SetHitInfor(stat.atk.Value(), nullptr, objectBase);
    bullet.SetSize(stat.size.Value());
}
