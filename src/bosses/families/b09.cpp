/*
 * Drives a boss that fires fading shots, rushes at the ship and blasts it, and in its rage crosses
 * the field several times. A skill's `Steps` is a coroutine that awaits its parts in order, while
 * `Updating` and `OnLateFrame` work beside it frame by frame. The two sides share fields:
 * `target_` holds the place of a rush, and `activeAim_` says whether the boss may turn.
 * `StopAttack` puts effects, tweens and marks back, so it doesn't matter at which await a routine
 * was cut off.
 */
#include "bosses/families/b09.h"
#include "bosses/boss_effect.h"
#include "bosses/boss_states.h"

COMPONENT(B09Skill1AttackComponent);
COMPONENT(B09Skill3AttackComponent);
COMPONENT(B09RageAttackComponent);
COMPONENT(B09Attack);

struct B09States : BossStates {
    B09States() { In("Rage").Stay().To("Move", Not(&EnemyAttack::isAttacking)); }
};
const StateGraph& B09Attack::States() const { return StatesOf<B09States>(); }

// ---- shots that slow down ---------------------------------------------------------------------------------

Routine B09Skill1AttackComponent::Steps() {
    co_await Charge();
    co_await Volleys(Row().numberShot, Row().deltaShot);
    // The end of the skill removes the shots that are left, so this wait gives the last ones three
    // more seconds in the field.
    co_await Seconds(3);
}

void B09Skill1AttackComponent::Volley() {
    Ref<FrontBullet> shot = FireTracked(firePoint->Position(), RoundedUp(Row().damagePercent));
    if (!shot)
        return;
    shot->Shoot(Row().bulletSpeed, attack->TargetPlace() - firePoint->Position(), acceleration, minSpeed);
    // The fade in `BlurBullet` lowers the alpha, so a shot object that is used again must be made
    // opaque first.
    shot->SetAlpha(1);
    StartRoutine(BlurBullet(shot));
}

Routine B09Skill1AttackComponent::BlurBullet(Ref<FrontBullet> shot) {
    // The shot can hit something and be gone during a wait. Its life is taken before the first
    // wait and asked after each one, so the routine doesn't touch a shot that has ended. A shot
    // that died before its fade doesn't restart the shared countdown either.
    Life life = shot->object.GetLife();
    co_await Seconds(waitTimeBlur);
    if (life.Going())
        blurCoundowner_.StartCountdown(1);
    while (life.Going() && blurCoundowner_.IsCountdowning()) {
        shot->SetAlpha(blurCoundowner_.Countdown());
        blurCoundowner_.Countdowning();
        co_await NextFrame();
    }
    if (life.Going())
        shot->Destroy();
}

// ---- the blasts -------------------------------------------------------------------------------------------

void B09Skill3AttackComponent::PreloadIngame() { RegisterPool(explosioner, 2); }

Routine B09Skill3AttackComponent::Steps() {
    const B09Blasts& row = Row();
    Move().EndMoveIdle();
    // With speed 0 the boss stays in its place and turns to the ship.
    co_await WindUp(delayAttack, 0);
    for (int blast = 0; blast < row.attackCount; ++blast) {
        co_await Seconds(float(row.delayPerAttack));
        aimMove.Play();
        co_await WindUp(row.timeBackward, float(row.backardSpeed));
        co_await Rush();
        co_await Blast();
    }
    co_await RealSeconds(1);
}

// Turns the boss to the ship while it moves back or forward. The boss stays in view.
Routine B09Skill3AttackComponent::WindUp(float seconds, float speed) {
    Transform& body = attack->transform;
    for (float left = seconds; left > 0; left -= Clock::delta) {
        LookAtShip();
        // The boss's front points along -Up, so a positive speed goes forward. With the default
        // speed of -4 for 0.5 seconds the boss backs off by about 2 units. A step that would leave
        // the view is dropped whole, but the turning goes on.
        Vec2 next = body.Position() - body.Up() * (speed * Clock::delta);
        if (Move().InView(next) == next)
            body.SetPosition(next);
        co_await NextFrame();
    }
}

Routine B09Skill3AttackComponent::Rush() {
    // The place is fixed before the half second of aiming. The ship can use that time, the rush
    // and `timeAttackBoom` to get away.
    target_ = attack->TargetPlace();
    // The mark's scale and the explosion's radius come from the same field, so they change
    // together.
    reach->transform.SetLocalScale(radiusSpread);
    reach->SetActive(true);
    for (float aim = 0.5f; aim > 0; aim -= Clock::delta) {
        Move().LookTarget(target_, true);
        co_await NextFrame();
    }
    rushMove.Play();
    attack->Get<BossEffect>()->Rush(true);
    Tween rush = Move().StartMoveFront(target_, float(Row().moveSpeed), moveCuver);
    while (rush.Active())
        co_await NextFrame();
    attack->Get<BossEffect>()->Rush(false);
}

// Keeps the mark in place while the boss, its parent, moves.
void B09Skill3AttackComponent::OnLateFrame() {
    if (reach->Active())
        reach->transform.SetPosition(target_);
}

Routine B09Skill3AttackComponent::Blast() {
    co_await Seconds(Row().timeAttackBoom);
    reach->SetActive(false);
    Strike();
    if (Ref<Explosioner> blast = GameLoader::Instance()->SpawnExplosion(explosioner, firePoint->Position()))
        blast->SetHitInfor(Damage(), nullptr, attack->objectBase).SetRadius(radiusSpread).Explosioning();
}

void B09Skill3AttackComponent::StopAttack() {
    BossSkill::StopAttack();
    // The skill can end between `Rush(true)` and `Rush(false)`, or while the mark is still shown.
    attack->Get<BossEffect>()->Rush(false);
    rushMove.ResetState();
    aimMove.ResetState();
    reach->SetActive(false);
}

// ---- rage -------------------------------------------------------------------------------------------------

Routine B09RageAttackComponent::Steps() {
    co_await TakeAim(Seconds(Row().aimTime));
    co_await RushThrough();
    // The first rush is already done, so the count starts at 1. An `attackCount` of 3 gives two
    // more rushes, and 2.5 gives two more as well. Even 0 leaves the one above.
    for (int rushes = 1; float(rushes) < Row().attackCount; ++rushes) {
        co_await TakeAim(RealSeconds(0.1f));
        co_await RushThrough();
    }
    for (const Ref<Laser>& lane : warningLines)
        lane->EndBeam();
    // The last rush leaves the boss above the top edge, so it has to come back into view before
    // the skill ends.
    attack->Get<BossMove>()->GlideIn(2);
    co_await Seconds(2);
}

Routine B09RageAttackComponent::TakeAim(Wait time) {
    aimMove.Play();
    for (const Ref<Laser>& lane : warningLines)
        lane->StartBeam();
    // Lets `Updating` turn the boss for as long as the wait lasts. It is off again before the
    // rush, which keeps its direction.
    activeAim_ = true;
    co_await time;
    activeAim_ = false;
}

// The boss rushes straight ahead until it has left the field. Then it is put above the top edge, facing down.
Routine B09RageAttackComponent::RushThrough() {
    const B09Rushes& row = Row();
    Transform& body = attack->transform;
    aimMove.Stop();
    rushMove.Play();
    attack->Get<BossEffect>()->Rush(true);
    // The length of a rush isn't known beforehand, so the lasers burn without a real time limit,
    // in a routine of their own. It is stopped once the boss is outside, and `EndBeams` then puts
    // out the beams that the stopped routine left.
    RoutineRef burning = StartRoutine(Burn(std::numeric_limits<float>::max(), row.deltaShot,
                                           Truncated(row.damagePercent), FirstHit::CarriedOver));
    do {
        body.Move(body.Up() * (-row.moveSpeed * Clock::delta));
        co_await NextFrame();
    } while (!Move().HasOutBorder());
    burning.Stop();
    EndBeams();
    attack->Get<BossEffect>()->Rush(false);
    body.SetPosition(BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 1.1f}));
    body.SetRotation(0);
}

void B09RageAttackComponent::Updating() {
    if (activeAim_)
        LookAtShip();
    for (const Ref<Laser>& lane : warningLines)
        if (lane->object.Active())
            lane->Beaming(false);
}

void B09RageAttackComponent::StopAttack() {
    BossSkill::StopAttack();
    attack->Get<BossEffect>()->Rush(false);
    rushMove.ResetState();
    aimMove.ResetState();
    // If the skill was cut off while aiming, `TakeAim` didn't get to clear this, and `Updating`
    // would keep turning the boss.
    activeAim_ = false;
}
