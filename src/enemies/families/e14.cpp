/*
 * Charges, throws the bomb, and waits for warningTime before the attack ends. The picture of the
 * bomb is also a flag: Throwing hides it at the throw, and AimTarget then stops turning the enemy.
 */
#include "enemies/families/e14.h"
#include "enemies/enemy_states.h"

COMPONENT(E14Attack);

const StateGraph& E14Attack::States() const { return StatesOf<StillStates>(); }

void E14Attack::PreloadIngame() {
    bullet->PreloadIngame();
    RegisterPool(bullet, 2);
}

void E14Attack::Initialize() {
    EnemyAttack::Initialize();
    bomb->SetActive(true);
    // At an enemy scale of 2, the local scale is 0.5.
    bomb->transform.SetLocalScale(1 / transform.Scale().x); // as large as the thrown bomb
}

void E14Attack::AimTarget() {
    if (bomb->Active())
        Owner<EnemyBase>().LookTarget(true);
}

Routine E14Attack::Throwing() {
    bomb->SetActive(true);
    co_await Charge(delayAttack);
    Recoil();
    bomb->SetActive(false);
    if (Ref<BoomFrontBullet> thrown = Fire(bullet))
        thrown->Throw(TargetPlace(), attackSpeed, boomRadius, warningTime, acceleration);
    co_await Seconds(warningTime);
    EndAttack();
}
