/*
 * Fires a boss's single shots and spinning darts and runs its rage, a ram through the field. In
 * the rage, Steps aims, leaps and rushes. It shares activeAim_ with Updating, which turns the
 * boss, and rush_ with StopAttack, which ends the flight.
 */
#include "bosses/families/b01.h"
#include "bosses/boss_effect.h"
#include "bosses/boss_states.h"

COMPONENT(B01Skill1AttackComponent);
COMPONENT(B01Skill3AttackComponent);
COMPONENT(B01RageAttackComponent);
COMPONENT(B01Attack);

// After the rage attack the boss is outside the field, so it flies in again.
struct B01States : BossStates {
    B01States() {
        In("Idle").Stay().To("Attack", &GuardianBase::IsEndIdle).To("PreRage", &BossBase::isInRageStatus);
        In("Rage").Stay().To("Start", Not(&EnemyAttack::isAttacking));
    }
};
const StateGraph& B01Attack::States() const { return StatesOf<B01States>(); }

// ---- skills -----------------------------------------------------------------------------------------------

void B01Skill1AttackComponent::Volley() {
    // Aims from the fire point at the target's place at this moment, so the shot goes there even
    // while the boss is still turning.
    if (Ref<FrontBullet> shot = Fire())
        shot->Shoot(Row().bulletSpeed, attack->TargetPlace() - firePoint->Position(), Row().accelerBullet,
                    Row().minSpeedBullet);
}

void B01Skill3AttackComponent::Volley() {
    if (Ref<RotateFrontBullet> dart = Fire()) {
        dart->Shoot(Row().bulletSpeed, Aim());
        dart->SetInfo(Row().deltaAttack);
        dart->SetSize(Row().bulletSize);
        dart->SetRotateSpeed(Row().rotateSpeed, Row().rotateAcceler);
    }
}

// ---- rage -------------------------------------------------------------------------------------------------

Routine B01RageAttackComponent::Steps() {
    EnemyMove& move = Move();
    Transform& body = move.transform;
    move.EndMoveIdle();

    // While this is set, Updating turns the boss to the ship. It is cleared before the leap, so
    // that the heading stays fixed.
    activeAim_ = true;
    aimMove.Play();
    co_await Seconds(aimTime);
    activeAim_ = false;

    rushMove.Play();
    rush_ = move.StartMoveFront(body.Position() - body.Up() * distanceMove1, moveSpeed1, moveCuver1);
    while (rush_.Active() && rush_.Elapsed() <= 0.8f)
        co_await NextFrame();

    attack->Get<BossEffect>()->Rush(true);
    if (burstEffect)
        burstEffect->Play();
    // An incremental loop starts where the last one ended, so the boss flies on, 90 units at a
    // time by default, until the wait below finds it outside.
    rush_ = move.StartMoveFront(body.Position() - body.Up() * distanceMove2, moveSpeed2, moveCuver2)
                .Loops(-1, Tween::Incremental);
    while (!move.HasOutBorder())
        co_await NextFrame();
}

void B01RageAttackComponent::Updating() {
    if (activeAim_)
        LookAtShip();
}

void B01RageAttackComponent::StopAttack() {
    Skill::StopAttack();
    // The rush loops without end, so it has to be killed here.
    rush_.Kill();
    activeAim_ = false;
    attack->Get<BossEffect>()->Rush(false);
    rushMove.ResetState();
    aimMove.ResetState();
}
