/*
 * Times a guardian's rests with one countdown and lets the ship fire after the first rest.
 * StartIdleAfterAppear sets isIdleAfterAppear, and EndIdle clears it, so later rests don't give
 * the order again.
 */
#include "enemies/guardians/guardian_base.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "enemies/enemy_move.h"

void GuardianBase::Initialize() {
    EnemyBase::Initialize();
    // A guardian that is initialized again starts without an old flag.
    isIdleAfterAppear = false;
}

void GuardianBase::StartIdleAfterAppear() {
    isIdleAfterAppear = true;
    StartIdle(idleTimeAfterAppear);
}

void GuardianBase::StartIdle(float seconds) {
    idleCountdowner_.StartCountdown(seconds);
    enemyMove->StartMoveIdle();
}

void GuardianBase::EndIdle() {
    if (!isIdleAfterAppear)
        return;
    isIdleAfterAppear = false;
    LetShipFire();
}

void GuardianBase::LetShipFire() const {
    if (Ref<ShipBase> ship = GameLoader::Instance()->ship)
        ship->shipAttack->ChangeStateShot(true);
}
