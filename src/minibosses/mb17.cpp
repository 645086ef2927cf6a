#include "minibosses/mb17.h"
#include "combat/game_loader.h"

COMPONENT(MB17Skill01AttackComponent);

void MB17Skill01AttackComponent::PreloadIngame() {
    bullet->PreloadIngame();
    // The pool needs the bombs of two throws, because the second throw can come before the first bombs
    // explode.
    RegisterPool(bullet, 2 * numberBullet);
}

Routine MB17Skill01AttackComponent::Steps() {
    aims_ = true;
    co_await Charge();
    aims_ = false;
    Strike();
    for (int bomb = 0; bomb < numberBullet; ++bomb)
        Throw();
    co_await Seconds(warningTime);
}

void MB17Skill01AttackComponent::Updating() {
    if (aims_)
        LookAtShip();
}

void MB17Skill01AttackComponent::Throw() {
    Ref<BoomFrontBullet> bomb =
        GameLoader::Instance()->SpawnBullet<BoomFrontBullet>(bullet, firePoint->Position());
    if (!bomb)
        return;
    bomb->SetHitInfor(Damage(), nullptr, attack->objectBase);
    bomb->Throw(BorderHelper::GetWorldPointInsideArea(rangeSpawnBullet), attackSpeed, boomRadius, warningTime,
                acceleration);
}
