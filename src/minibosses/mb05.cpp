#include "minibosses/mb05.h"

COMPONENT(MB05Skill01AttackComponent);
COMPONENT(MB05Skill02AttackComponent);

void MB05Skill01AttackComponent::Volley() {
    if (Ref<RotateHomingBullet> blade = Fire(RoundedUp(damagePercent))) {
        blade->SetInfo(deltaAttack, timeHoming);
        blade->Shoot(bulletSpeed, attack->Target(), Aim());
    }
}

void MB05Skill02AttackComponent::Volley() {
    if (Ref<FrontBullet> shot = Fire(RoundedUp(damagePercent)))
        shot->Shoot(bulletSpeed, Aim(), bulletAcceler, bulletMinSpeed);
}
