#include "minibosses/mb03.h"

COMPONENT(MB03Move);
COMPONENT(MB03Skill01AttackComponent);
COMPONENT(MB03Skill02AttackComponent);

// ---- its moves --------------------------------------------------------------------------------------------

void MB03Move::SetTargetMoveAttack() {
    isEndMove = false;
    curMoveTween.Kill();
    curMoveTween = Tween::Position(transform, transform.Position() - transform.Up() * 10, attackMoveSpeed)
                       .SpeedBased()
                       .Ease(Ease::Linear)
                       .Loops(-1, Tween::Incremental);
}

void MB03Move::ComeAgain(float seconds) {
    curMoveTween.Kill();
    transform.SetPosition(BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 1.1f}));
    curMoveTween =
        Tween::Position(transform, BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 0.8f}), seconds);
}

void MB03Move::Knockback(Vec2 from) {
    ThrowBack(from, {this, [this] { isEndMove = true; }});
}

// ---- the rush ---------------------------------------------------------------------------------------------

Routine MB03Skill01AttackComponent::Steps() {
    co_await Charge();
    Ref<MB03Move> move = attack->Get<MB03Move>();
    StartRush();
    move->SetTargetMoveAttack();
    while (!move->isEndMove && !move->HasOutBorder())
        co_await NextFrame();
    EndRush();
    if (!move->isEndMove) {
        move->ComeAgain(1);
        co_await Seconds(1);
    }
}

// The other skill follows at once.
void MB03Skill01AttackComponent::EndAttack() {
    ChargedSkill::EndAttack();
    attack->ChooseAttack();
    attack->Attack();
}

void MB03Skill01AttackComponent::StopAttack() {
    ChargedSkill::StopAttack();
    EndRush();
}

void MB03Skill01AttackComponent::StartRush() {
    rushMove.Play();
    for (const Ref<Trail>& trail : trails)
        trail->SetEnabled(true);
}

void MB03Skill01AttackComponent::EndRush() {
    rushMove.ResetState();
    for (const Ref<Trail>& trail : trails)
        trail->SetEnabled(false);
}

// ---- the stream -------------------------------------------------------------------------------------------

void MB03Skill02AttackComponent::Volley() {
    if (Ref<FrontBullet> shot = Fire())
        shot->Shoot(speedBullet, Aim());
}
