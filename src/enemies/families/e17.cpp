/*
 * Shows a growing ring as a warning, then hits in pulses with the circle's collider. Pulses runs
 * the attack and sets the damage after the charge. Both EndAttack and Destroy switch the circle
 * off, so it doesn't outlast the attack.
 */
#include "enemies/families/e17.h"

COMPONENT(E17BulletAttack);
COMPONENT(E17Attack);

Routine E17Attack::Pulses() {
    canAim_ = true;
    e17Bullet->Warn(delayAttack);
    co_await Charge(delayAttack);
    // From here on, AimTarget no longer turns the enemy.
    canAim_ = false;

    const EnemyStat& stat = *Owner<EnemyBase>().enemyStat;
    e17Bullet->damage = int(stat.colliderDamage.Value() * float(stat.atk.Value()) * damagePercent);
    // Counts whole pulses, and at least one: a duration of 1 with a deltaShot of 0.4 gives 2.
    for (int left = std::max(int(duration / deltaShot), 1); left > 0; --left) {
        Recoil();
        e17Bullet->Pulse(deltaShot);
        co_await Seconds(deltaShot);
    }
    EndAttack();
}

void E17Attack::AimTarget() {
    if (canAim_)
        Owner<EnemyBase>().LookTarget(true);
}

void E17Attack::EndAttack() {
    e17Bullet->TurnOff();
    EnemyAttack::EndAttack();
}

void E17BulletAttack::Warn(float seconds) {
    object.SetActive(true);
    // The growing ring must not hurt yet; the first Pulse switches the collider on.
    myCollider->SetEnabled(false);
    ring->color.a = 0.25f;
    ring->transform.SetLocalScale(0);
    Tween::Scale(ring->transform, {1, 1}, seconds);
}

// Switches the collider off and on. This hits the ship if it is inside.
void E17BulletAttack::Pulse(float seconds) {
    myCollider->SetEnabled(false);
    myCollider->SetEnabled(true);
    ring->color.a = 1;
    Tween::Fade(*ring, 0.25f, seconds);
}
