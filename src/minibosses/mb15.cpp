/*
 * Runs a group of laser gunners. The parent shares its stats, initializes each gunner, hands it
 * the burst length and sends it flying in. A gunner's state graph holds just Attack and Dead, so
 * the attack routine makes its own cycle of pauses and bursts. isShooting_ links that routine to
 * Updating, which adds its turn to the ship outside the bursts.
 */
#include "minibosses/mb15.h"
#include "enemies/guardians/guardian_states.h"

COMPONENT(MB15ParentBase);
COMPONENT(MB15ChildBase);
COMPONENT(MB15ChildMove);
COMPONENT(MB15ChildAttack);

// ---- the group --------------------------------------------------------------------------------------------

Vec2 MB15ParentBase::SpawnPosition() const {
    return {float(Random::Range(0, 50)), float(Random::Range(0, 50))};
}

void MB15ParentBase::Launch(MinibossBase& child) {
    ShareStats(child);
    child.Initialize();
    // Each child must carry an MB15ChildAttack in its hierarchy, and an MB15ChildMove.
    child.object.GetInChildren<MB15ChildAttack>()->shotDuration = duration;
    MB15ChildMove& move = *child.Get<MB15ChildMove>();
    move.StartTargetPosition(move.GetRandomInArea(leftArea));
}

// ---- a gunner ---------------------------------------------------------------------------------------------

struct MB15ChildStates : StateGraph {
    MB15ChildStates() {
        // Death is the one way out of this state, so the attack is started once and has to repeat
        // by itself.
        In("Attack")
            .Start(&GuardianBase::LetShipFire, &SkillAttack::ChooseAttack, &EnemyAttack::Attack)
            .Update(GuardianStates::LookAtShip);
        Any().To("Dead", &EnemyBase::IsDie);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& MB15ChildBase::States() const { return StatesOf<MB15ChildStates>(); }

void MB15ChildBase::SelfDestruction() {
    ExplodeAt(transform.Position());
    MinibossBase::SelfDestruction();
}

void MB15ChildMove::StartTargetPosition(Vec2 targetPosition) {
    FlyTo(targetPosition, moveRandomPointMovePathValue1, moveTime)
        .By(moveCurve1)
        .OnUpdate(this, [this](float) {
            // The exchange stores the new place and returns the old one, so step is the movement
            // since the last update.
            Vec2 place = transform.Position(), step = place - std::exchange(lastFlyInPlace_, place);
            // A zero step has no direction; the gunner then keeps its last facing.
            if (step != Vec2{})
                transform.SetUp(-step);
        });
    // Without this, the first step would be measured from an outdated place.
    lastFlyInPlace_ = transform.Position();
    transform.SetUp(-direction);
}

// ---- the laser cycle --------------------------------------------------------------------------------------

void MB15ChildAttack::Initialize() {
    isShooting_ = false;
    // Started here and not in Burst, because the bursts carry the countdown over from one to the
    // next.
    untilHit.StartCountdown(deltaShot);
    // One duration for all transitions keeps the guns of a gunner in step, while two gunners can
    // swing at different speeds.
    float swing = Random::Range(1.0f, 2.0f);
    for (TweenTransition& gun : gunMove.transitions)
        gun.duration = swing;
    gunMove.Play();
}

Routine MB15ChildAttack::Steps() {
    // The gunner comes from outside the screen, and mustn't shoot before the player sees it.
    const float flyIn = attack->Get<MB15ChildMove>()->moveTime;
    // With a moveTime of 5, the pause lasts 5 to 5.8 seconds, and the warning fills its last 0.9.
    co_await Pause(flyIn + Random::Range(0.0f, 0.8f));
    co_await Burst(0.5f);
    for (;;) {
        // Not awaited, so the gunner moves while the pause runs.
        Move().StartMoveAfterAttack();
        co_await Pause(delayAttack + Random::Range(0.0f, 2.0f));
        co_await Burst(shotDuration);
    }
}

Routine MB15ChildAttack::Pause(float seconds) {
    // The warning is part of the pause and not added to it. A pause of 0.5 seconds is all warning,
    // and the wait before it can't become negative.
    float warning = std::min(warningTime, seconds);
    co_await Seconds(seconds - warning);
    StartRoutine(Charge(warning));
    co_await Warn(warning);
}

Routine MB15ChildAttack::Burst(float seconds) {
    isShooting_ = true;
    Strike();
    co_await Burn(seconds, deltaShot, Truncated(1), FirstHit::CarriedOver);
    isShooting_ = false;
}

// Turns the gunner to the ship during a pause. The Attack state turns it too, so the gunner turns twice as
// fast during a pause.
void MB15ChildAttack::Updating() {
    if (!isShooting_)
        LookAtShip();
}
