/*
 * Throws a blade that flies out, waits, and returns, while the enemy goes on with its own states.
 * Attacking hides the picture of the blade and hands the target, the speed and a callback to
 * Throw. OnStep then moves the bullet until it reaches the thrower, where the callback
 * OnBoomerangBack shows the picture again. A blade that is still away when aiming starts is
 * replaced by a growing one.
 */
#include "enemies/families/e10.h"
#include "enemies/enemy_effect.h"
#include "enemies/enemy_move.h"

COMPONENT(BoomerangBullet);
COMPONENT(E10Attack);

// ---- the blade --------------------------------------------------------------------------------------------

void BoomerangBullet::Throw(Vec2 target, float newSpeed, float deltaAttack, Object& thrower,
                            Action<> onEndBack) {
    pointTarget_ = target;
    speed = speedStat.Value() + newSpeed;
    isMoveBack_ = false;
    // The countdown is set here but runs only while isMoveBack_ is true, so the wait begins on
    // arrival, however long the flight out takes.
    delayGoBackCountdowner_.StartCountdown(delayGoBack);
    pulse_.SetInfo(deltaAttack);
    thrower_ = &thrower;
    // OnStep checks this life before it uses thrower_. If the thrower's life has ended, the blade
    // destroys itself and onEndBack_ isn't called.
    throwersLife_ = thrower.GetLife();
    onEndBack_ = std::move(onEndBack);
}

void BoomerangBullet::OnStep() {
    if (!throwersLife_.Going())
        return SelfDestruction();
    float time = Clock::kStep * Clock::scale;
    pulse_.OnStep(*hitCollider);
    transform.SetRotation(transform.Rotation() + (isMoveBack_ ? rotateSpeed : -rotateSpeed) * time);
    if (isMoveBack_ && delayGoBackCountdowner_.IsCountdowning())
        return delayGoBackCountdowner_.Countdowning(time);

    // The way back reads the thrower's position in each step, so the blade follows a thrower that
    // moves.
    Vec2 target = isMoveBack_ ? thrower_->transform.Position() : pointTarget_;
    transform.SetPosition(MoveTowards(transform.Position(), target, speed * time));
    // Arrival means that less than one step is left. With steps of 0.2, a distance of 0.5 shrinks
    // to 0.3 and the flight goes on; at 0.1 the blade has arrived.
    if (Distance(transform.Position(), target) >= speed * time)
        return;
    if (!isMoveBack_) {
        isMoveBack_ = true;
        return;
    }
    // Empties onEndBack_ before the call, so one throw can't report its return twice.
    std::exchange(onEndBack_, {})();
    Destroy();
}

// ---- the thrower ------------------------------------------------------------------------------------------

struct E10States : StateGraph {
    // CanAttack ends both Aim and Attack, because one countdown serves both: StartAimTarget sets
    // it to aimTime, and Attacking sets it to delayAfterShot.
    E10States() {
        Any().To("Dead", &EnemyBase::IsDie);
        In("Start").Start(&EnemyBase::Spawn).To("Appear", &EnemyMove::CanMoveAppear);
        In("Appear").Start(&EnemyMove::StartMoveAppear).To("Aim", &EnemyMove::isEndMove);
        In("Aim")
            .Start(&EnemyMove::StartMoveIdle, &E10Attack::StartAimTarget)
            .Update(&E10Attack::AimTarget)
            .To("Attack", &E10Attack::CanAttack);
        In("Attack")
            .Start(&EnemyAttack::Attack)
            .End(&EnemyMove::EndMoveIdle)
            .To("Appear", &E10Attack::CanAttack);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& E10Attack::States() const { return StatesOf<E10States>(); }

void E10Attack::PreloadIngame() {
    bullet->PreloadIngame();
    RegisterPool(bullet, numberPreload);
}

void E10Attack::Initialize() {
    EnemyAttack::Initialize();
    TakeBlade();
}

// Shows a blade in the thrower's arms. It is as large as a thrown blade, which doesn't grow with the rank.
void E10Attack::TakeBlade() {
    // A tween that still grows or moves the blade would overwrite the values set below.
    Tween::KillAll(blade->transform);
    blade->SetActive(true);
    // Cancels the enemy's size: with a sizeInit of 2, the local scale is 0.5.
    blade->transform.SetLocal({}, 0, Vec2{1, 1} / Owner<EnemyBase>().enemyStat->sizeInit);
}

void E10Attack::StartAimTarget() {
    // Attacking doesn't end the attack, so it is ended here, before the next aiming.
    EndAttack();
    countdowner_.StartCountdown(aimTime);
    Get<EnemyEffect>()->Charge(aimTime);
    if (blade->Active())
        return;
    TakeBlade(); // the last blade isn't back yet, so a new one grows
    // TakeBlade has just set the full scale. It is kept as the goal of the tween, which ends
    // together with the aiming.
    Vec2 grown = blade->transform.LocalScale();
    blade->transform.SetLocalScale(0);
    Tween::Scale(blade->transform, grown, aimTime);
}
void E10Attack::AimTarget() { Owner<EnemyBase>().LookTarget(true); }

void E10Attack::Attacking() {
    countdowner_.StartCountdown(delayAfterShot);
    Recoil();
    blade->SetActive(false);
    if (Ref<BoomerangBullet> thrown = FireSized(bullet))
        thrown->Throw(TargetPlace(), bulletSpeed, deltaAttack, object, {this, &E10Attack::OnBoomerangBack});
}

// Moves the blade from the middle of the thrower, where it arrives, into the thrower's arms. If the thrower is
// aiming, the time for aiming starts anew.
void E10Attack::OnBoomerangBack() {
    TakeBlade();
    // Must come after TakeBlade, which kills the tweens and puts the blade at its final place.
    blade->transform.SetPosition(transform.Position());
    Tween::LocalPosition(blade->transform, {}, 0.12f);
    // The blade is active by now, so StartAimTarget returns before it would grow a new one. In the
    // other states, a restart would replace the pause after the throw.
    if (Owner<EnemyBase>().stateController.CurrentState() == "Aim")
        StartAimTarget();
}
