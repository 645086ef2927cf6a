/*
 * Shows a warning cone during the charge, then fires fans along a held aim. StopAttack hides the
 * cone too, because the attack can be stopped before the charge is over.
 */
#include "minibosses/mb11.h"

COMPONENT(MB11Skill01AttackComponent);

Routine MB11Skill01AttackComponent::Steps() {
    ShowWarning();
    co_await Charge();
    warningLine->object.SetActive(false);
    HoldAim();
    co_await Volleys(numberShot, deltaShot);
    FollowShip();
    co_await Seconds(delayAfterAttack);
}

// The cone is as wide as the fans.
void MB11Skill01AttackComponent::ShowWarning() {
    // Half of the fan's angle: 7 bullets give 3 steps of 10 degrees, so half is 12 * tan(30°),
    // about 6.9. The angle must stay below 90 degrees.
    float half = h * std::tan(spreadAngle * float(numberBullet / 2) * kPi / 180);
    warningLine->SetLocalScale({2 * half, h});
    warningLine->object.SetActive(true);
}

void MB11Skill01AttackComponent::Volley() {
    for (Vec2 way : Fan(Aim(), numberBullet, spreadAngle))
        if (Ref<FrontBullet> shot = Fire(RoundedUp(damagePercent)))
            shot->Shoot(bulletSpeed, way);
}

void MB11Skill01AttackComponent::StopAttack() {
    HeldAim::StopAttack();
    warningLine->object.SetActive(false);
}
