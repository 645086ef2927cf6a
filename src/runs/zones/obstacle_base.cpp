#include "runs/zones/obstacle_base.h"
#include "combat/ship/ship_base.h"

COMPONENT(ObstacleBase);

void ObstacleBase::SetData(const MaterialWaveObstacle& kind) {
    obstacleData = &kind;
    transform.SetLocalScale(0.75f * float(int(kind.buffSize) + 1));
    icon->picture = kind.IsBuff() ? buffSprite : debuffSprite;
    sign->picture = kind.Sign();
    durationCd_.StartCountdown(0);
    interactive_ = false;
    Show(true);
    StopRoutines();
    if (kind.buffType == MaterialModeBuffType::Immotal)
        StartRoutine(Blink());
}

// An invulnerability zone is there for the first 13 seconds, and after that for 3 of every 10 seconds.
Routine ObstacleBase::Blink() {
    co_await Seconds(10);
    for (;;) {
        Show(true);
        co_await Seconds(3);
        Show(false);
        co_await Seconds(7);
    }
}

void ObstacleBase::Show(bool show) {
    Get<Collider>()->SetEnabled(show);
    icon->SetEnabled(show);
    sign->SetEnabled(show);
}

void ObstacleBase::OnStay(Collider& other) {
    if (!other.object.Get<ShipBase>())
        return;
    bool enters = !interactive_;
    interactive_ = true;
    // A repeating zone keeps its countdown when the ship leaves, so leaving and coming back gains nothing.
    if (obstacleData->isLimit ? enters : durationCd_.IsTimeOut()) {
        obstacleData->action->Execute(*this);
        durationCd_.StartCountdown(durationTime);
    }
    durationCd_.Countdowning();
    if (enters)
        onShip(true);
}

void ObstacleBase::OnExit(Collider& other) {
    if (!other.object.Get<ShipBase>() || !interactive_)
        return;
    interactive_ = false;
    obstacleData->action->RemoveExecute(*this);
    onShip(false);
}
