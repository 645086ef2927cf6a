/*
 * Throws one spinning blade per volley along the aim, and sets its hit interval, size and spin
 * after the launch.
 */
#include "minibosses/mb08.h"

COMPONENT(MB08Skill02AttackComponent);

void MB08Skill02AttackComponent::Volley() {
    if (Ref<RotateFrontBullet> blade = Fire(RoundedUp(damagePercent))) {
        blade->Shoot(bulletSpeed, Aim());
        blade->SetInfo(deltaAttack);
        blade->SetSize(bulletSize);
        blade->SetRotateSpeed(rotateSpeed, rotateAcceler);
    }
}
