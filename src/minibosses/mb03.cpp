/*
 * Adds a warning move to the rest, and runs the rush and the stream. The rush's Steps and MB03Move
 * work together through isEndMove: each move clears it, and Steps waits until it is set. Leaving
 * the field ends the rush too, and then ComeAgain brings the miniboss back.
 */
#include "minibosses/mb03.h"
#include "enemies/guardians/guardian_states.h"

COMPONENT(MB03Attack);
COMPONENT(MB03Move);
COMPONENT(MB03Skill01AttackComponent);
COMPONENT(MB03Skill02AttackComponent);

struct MB03States : GuardianStates {
    MB03States() { In("Idle").Start(&MB03Attack::Brace).End(&GuardianBase::EndIdle, &MB03Attack::Relax); }
};
const StateGraph& MB03Attack::States() const { return StatesOf<MB03States>(); }

void MB03Attack::Destroy() {
    MinibossAttack::Destroy();
    Relax();
}

// ---- its moves --------------------------------------------------------------------------------------------

void MB03Move::SetTargetMoveAttack() {
    curMoveTween.Kill();
    isEndMove = false;
    // The target is worked out once, so turning toward the ship during the rush doesn't bend the
    // path. Each loop adds another 10 units, so this tween doesn't end by itself and isEndMove
    // stays false.
    curMoveTween = Tween::Position(transform, transform.Position() - transform.Up() * 10, attackMoveSpeed)
                       .SpeedBased()
                       .Ease(Ease::Linear)
                       .Loops(-1, Tween::Incremental);
}

void MB03Move::ComeAgain() {
    curMoveTween.Kill();
    isEndMove = false;
    transform.SetPosition(BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 1.1f}));
    curMoveTween =
        Tween::Position(transform, InView(BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 0.8f})), 1)
            .OnComplete(this, &EnemyMove::EndMoveAppear);
}

void MB03Move::GetPushed(Vec2 from) {
    ThrowBack(from, {this, [this] { isEndMove = true; }});
    // Keeps Steps waiting until the push has ended.
    isEndMove = false;
}

// ---- the rush ---------------------------------------------------------------------------------------------

Routine MB03Skill01AttackComponent::Steps() {
    Ref<MB03Move> move = attack->Get<MB03Move>();
    ShowTrails(true);
    rushMove.Play();
    move->SetTargetMoveAttack();
    co_await Seconds(aimTime);
    while (!move->isEndMove && !move->HasOutBorder())
        co_await NextFrame();
    rushMove.ResetState();
    if (move->HasOutBorder()) {
        ShowTrails(false); // visible trails would draw a line to the miniboss's new place
        move->ComeAgain();
    }
    // After a push, isEndMove is already set and this ends at once; after ComeAgain, it waits for
    // the glide.
    while (!move->isEndMove)
        co_await NextFrame();
}

// Starts the other skill at once, without the usual move and rest.
void MB03Skill01AttackComponent::EndAttack() {
    Skill::EndAttack();
    attack->ChooseAttack();
    attack->Attack();
}

void MB03Skill01AttackComponent::StopAttack() {
    Skill::StopAttack();
    // Steps can be stopped midway, so what it started is undone here.
    rushMove.ResetState();
    ShowTrails(false);
}

void MB03Skill01AttackComponent::ShowTrails(bool shown) {
    for (const Ref<Trail>& trail : trails)
        trail->SetEnabled(shown);
}

// ---- the stream -------------------------------------------------------------------------------------------

void MB03Skill02AttackComponent::Volley() {
    if (Ref<FrontBullet> shot = Fire()) {
        // The bullets grow with the miniboss's own size.
        shot->SetSize(attack->Owner<EnemyBase>().enemyStat->size.Value());
        shot->Shoot(speedBullet, Aim());
    }
}
