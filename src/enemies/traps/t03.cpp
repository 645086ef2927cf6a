/*
 * Flies a trap across the field and hurts by pulses of its collider. Initialize hands the attack
 * to both hitboxes and starts the countdown, Updating turns the collider on when it runs out, and
 * OnEnter deals the hit with the attack read at that moment.
 */
#include "enemies/traps/t03.h"
#include "combat/run.h"
#include "enemies/crossing_states.h"

COMPONENT(T03Base);

const StateGraph& T03Base::States() const {
    struct T03States : CrossingStates<TrapBase> {
        T03States() { In("Move").Start(&T03Base::StartMove); }
    };
    return StatesOf<T03States>();
}

void T03Base::StartMove() {
    Ref<CrossingMove> move = Get<CrossingMove>();
    if (Run::Current().IsTutorial()) {
        transform.SetPosition({0, 20});
        move->Fly(kDown, 5);
    } else {
        move->StartMoveAppear();
    }
}

void T03Base::Initialize() {
    TrapBase::Initialize();
    int atk = objectStat->atk.Value();
    radiusHitbox->damage = atk;
    // The cast drops the fraction: an attack of 15 with a share of 1.5 gives 22.
    centerHitbox->damage = int(centerAtkPercent * float(atk));
    radiusHitbox->objectBase = centerHitbox->objectBase = this;
    deltaAttackCountdowner_.StartCountdown(deltaAttack);
}

// Enables the collider for one frame every `deltaAttack` seconds. This hits the ship if it is inside.
void T03Base::Updating() {
    TrapBase::Updating();
    if (!Clock::delta)
        return; // a pause must not end a pulse before it hits
    deltaAttackCountdowner_.Countdowning();
    // While the countdown runs, this also turns the collider off again, which ends the pulse of
    // the previous update.
    myCollider->SetEnabled(deltaAttackCountdowner_.IsTimeOut());
    if (deltaAttackCountdowner_.IsCountdowning())
        return;
    deltaAttackCountdowner_.StartCountdown(deltaAttack);
    glow->color.a = 1;
    Tween::Fade(*glow, 0, 0.25f);
}

void T03Base::OnEnter(Collider& other) {
    if (Ref<IHitbox> victim = other.object.Get<IHitbox>()) {
        hitboxInfor_.SetInfor(objectStat->atk.Value(), nullptr, this);
        victim->TakeHit(hitboxInfor_, transform.Position());
    }
}
