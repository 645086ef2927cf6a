/*
 * Runs a small gun unit, and a shield node that rushes at a target. The unit's state graph only
 * turns it to the ship and handles its death, so the guns stay quiet until a caller uses Fight.
 * From then on Bursts repeats a burst, a move and a pause until EndFight stops it. The guns share
 * one hit countdown, which Initialize starts.
 */
#include "bosses/families/b14_child.h"
#include "bosses/boss_states.h"
#include "bosses/families/b14.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "minibosses/phased_shield.h"

COMPONENT(B14ChildBase);
COMPONENT(B14ChildAttack);
COMPONENT(B14ChildMove);
COMPONENT(B14MiniShieldMove);

struct B14ChildStates : StateGraph {
    B14ChildStates() {
        In("Idle").Update(GuardianStates::LookAtShip);
        Any().To("Dead", &EnemyBase::IsDie);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& B14ChildAttack::States() const { return StatesOf<B14ChildStates>(); }

// ---- the gun unit -----------------------------------------------------------------------------------------

// Until a boss has flown in, it has a shield and the ship can't fire. The gun unit doesn't fly in, so
// Initialize switches its shield off and lets the ship fire.
void B14ChildBase::Initialize() {
    BossBase::Initialize();
    Get<PhasedShield>()->objectBase = this;
    Get<PhasedShield>()->Initialize();
    bossHitbox->TurnOffShield();
    if (Ref<ShipBase> ship = GameLoader::Instance()->ship)
        ship->shipAttack->ChangeStateShot(true);
    Show();
}

void B14ChildBase::Show() {
    if (showEffect)
        showEffect->Play();
    hideAnima.Stop();
    showAnima.Play();
}

void B14ChildBase::Hide(Action<> onComplete) {
    if (hideEffect)
        hideEffect->Play();
    showAnima.Stop();
    hideAnima.Play(std::move(onComplete));
}

void B14ChildBase::Updating() {
    BossBase::Updating();
    // The shield is updated only between Initialize, which gives it its owner, and the unit's
    // death.
    if (IsInitialized() && !IsDie())
        Get<PhasedShield>()->Updating();
}

void B14ChildBase::Die() {
    // The end callback runs first, before the guns stop and before BossBase::Die. EndBossAttack
    // empties it before calling it, so a later call doesn't run it again.
    EndBossAttack();
    Get<B14ChildAttack>()->EndFight();
    BossBase::Die();
}

void B14ChildBase::SelfDestruction() {
    ExplodeAt(transform.Position());
    BossBase::SelfDestruction();
}

void B14ChildMove::StartTargetPosition(Vec2 targetPosition) {
    FlyTo(targetPosition, moveRandomPointMovePathValue1, moveTime).By(moveCurve1);
}

// ---- its guns ---------------------------------------------------------------------------------------------

void B14ChildAttack::Initialize() {
    BossAttack::Initialize();
    EndFight();
    // One pace for all transitions keeps the swing even, at 1 to 2 seconds for each transition.
    float pace = Random::Range(1.0f, 2.0f);
    for (TweenTransition& swing : rotateAnim.transitions)
        swing.duration = pace;
    rotateAnim.Play();
    deltaShotCountdowner_.StartCountdown(deltaShot);
}

void B14ChildAttack::Fight() {
    // Without this, a second call would leave two Bursts loops running on the same guns.
    EndFight();
    StartRoutine(Bursts());
}

void B14ChildAttack::EndFight() {
    StopRoutines();
    // A burst that is stopped halfway doesn't reach the EndBeamLaser at its own end, so the beams
    // are switched off here.
    EndBeamLaser();
}

Routine B14ChildAttack::Bursts() {
    co_await Seconds(Random::Range(0.0f, 2.0f));
    // The loop has no exit of its own. With a delayAttack of 1, each pause lasts 1 to 3 seconds.
    for (float seconds = 0.5f;; seconds = shotDuration) {
        co_await Burst(seconds);
        Get<BossMove>()->StartMoveAfterAttack();
        co_await Seconds(Random::Range(delayAttack, delayAttack + 2));
    }
}

Routine B14ChildAttack::Burst(float seconds) {
    for (const Ref<Laser>& gun : guns) {
        gun->hitInfor.SetInfor(objectBase->objectStat->atk.Value(), nullptr, objectBase);
        gun->StartBeam();
    }
    for (const Ref<Particles>& sparks : gunParticles)
        sparks->Play();
    for (float left = seconds; left > 0; left -= Clock::delta) {
        deltaShotCountdowner_.Countdowning();
        for (const Ref<Laser>& gun : guns) {
            // The first gun to see the timeout restarts the shared countdown, so the guns after it
            // get false in the same frame. A new burst doesn't reset the countdown: it goes on
            // from where the last burst left it.
            bool hurts = deltaShotCountdowner_.IsTimeOut();
            gun->Beaming(hurts);
            if (hurts)
                deltaShotCountdowner_.StartCountdown(deltaShot);
        }
        co_await NextFrame();
    }
    EndBeamLaser();
}

void B14ChildAttack::EndBeamLaser() {
    for (const Ref<Laser>& gun : guns)
        gun->EndBeam();
    for (const Ref<Particles>& sparks : gunParticles)
        sparks->Stop();
}

// ---- the nodes --------------------------------------------------------------------------------------------

void B14MiniShieldMove::MoveAttack(Vec2 target, float duration) {
    // Ends a rush that is still under way, so that two tweens don't move the node at once.
    curMoveTween_.Kill();
    curMoveTween_ =
        RushThrough(transform, transform.Up(), target, 10, duration, {.orient = true}).By(moveAttackCurve);
}
