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
    delayGoBackCountdowner_.StartCountdown(delayGoBack);
    pulse_.SetInfo(deltaAttack);
    thrower_ = &thrower;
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

    Vec2 target = isMoveBack_ ? thrower_->transform.Position() : pointTarget_;
    transform.SetPosition(MoveTowards(transform.Position(), target, speed * time));
    if (Distance(transform.Position(), target) >= speed * time)
        return;
    if (!isMoveBack_) {
        isMoveBack_ = true;
        return;
    }
    std::exchange(onEndBack_, {})();
    Destroy();
}

// ---- the thrower ------------------------------------------------------------------------------------------

struct E10States : StateGraph {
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
    blade->SetActive(true);
}

void E10Attack::StartAimTarget() {
    EndAttack();
    blade->SetActive(true);
    countdowner_.StartCountdown(aimTime);
    Get<EnemyEffect>()->Charge(aimTime);
}
void E10Attack::AimTarget() { Owner<EnemyBase>().LookTarget(true); }

void E10Attack::Attacking() {
    countdowner_.StartCountdown(delayAfterShot);
    Recoil();
    blade->SetActive(false);
    if (Ref<BoomerangBullet> thrown = FireSized(bullet))
        thrown->Throw(TargetPlace(), bulletSpeed, deltaAttack, object, {this, &E10Attack::OnBoomerangBack});
}

// Shows the blade in the thrower's arms. If the thrower is aiming, the time for aiming starts anew.
void E10Attack::OnBoomerangBack() {
    blade->SetActive(true);
    if (Owner<EnemyBase>().stateController.CurrentState() == "Aim")
        StartAimTarget();
}
