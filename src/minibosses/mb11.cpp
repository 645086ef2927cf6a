#include "minibosses/mb11.h"

COMPONENT(MB11Skill01AttackComponent);

Routine MB11Skill01AttackComponent::Steps() {
    isShoting_ = false;
    ShowWarning();
    co_await Charge();
    isShoting_ = true;
    warningLine->object.SetActive(false);
    aim_ = Aim();
    co_await Volleys(numberShot, deltaShot);
    isShoting_ = false;
    co_await Seconds(delayAfterAttack);
}

// The cone spans the outermost bullets.
void MB11Skill01AttackComponent::ShowWarning() {
    float half = h * std::tan(spreadAngle * float(numberBullet / 2) * kPi / 180);
    warningLine->SetLocalScale({2 * half, h});
    warningLine->object.SetActive(true);
}

void MB11Skill01AttackComponent::Updating() {
    if (!isShoting_)
        LookAtShip();
}

void MB11Skill01AttackComponent::Volley() {
    for (Vec2 way : Fan(aim_, numberBullet, spreadAngle))
        if (Ref<FrontBullet> shot = Fire(RoundedUp(damagePercent)))
            shot->Shoot(bulletSpeed, way);
}

void MB11Skill01AttackComponent::StopAttack() {
    MinibossAttackComponent::StopAttack();
    warningLine->object.SetActive(false);
}
